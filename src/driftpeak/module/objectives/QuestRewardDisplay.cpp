/*
 * Shows the rewards of a quest as sockets in a row, each with a picture of what it holds. On
 * creation it asks for the reward products of the quest template and turns each of the first three
 * into a picture by its kind: currency, card, energy or power-up. The helpers tell two cases
 * apart: a product that gets no socket, and one whose socket stays without a picture.
 */
#include "driftpeak/module/objectives/QuestRewardDisplay.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "mobile/asset/AssetCreationUtil.hpp"
#include "platform/base/Text.hpp"
#include "tovraToolKit/util/StringUtil.hpp"

namespace driftpeak::screen {

using common::ManagerA;
using core::ConsumableTypes;
using mobile::Assets;
using platform::DisplayPointer;
using platform::Make;
using project::CardRarities;

namespace {

constexpr std::size_t MOST_REWARDS = 3;
constexpr double SLOT_DISTANCE = 150;

// The picture numbers do not follow the order of the rarities, so each is named here. An unlisted
// rarity gives null, which leaves an empty socket.
DisplayPointer CardIcon(const project::CardTemplate& card) {
    constexpr const char* NAME = "popup_objective_card_icon";
    switch (card.cardRarityId) {
        case CardRarities::COMMON:
            return Assets().GetImage(NAME, 0);
        case CardRarities::RARE:
            return Assets().GetImage(NAME, 3);
        case CardRarities::ULTRA_RARE:
            return Assets().GetImage(NAME, 2);
        case CardRarities::KLANG_LEGEND:
            return Assets().GetImage(NAME, 4);
        default:
            return nullptr;
    }
}

DisplayPointer EnergyIcon(std::int32_t points) {
    // The limits belong to the smaller picture: 30 gives 0, 31 and 100 give 1, 101 gives 2.
    return Assets().GetImage("popup_objective_energy", points <= 30 ? 0 : points <= 100 ? 1 : 2);
}

DisplayPointer PowerUpIcon(std::int32_t itemTemplateId) {
    const auto asset =
        ManagerA::Require<core::RepresentationManager>().CacheLogic().GetAssetWithDefaultContext(
            itemTemplateId, core::Representations::ICON, core::Contexts::CARD_GAME);
    if (!asset) return nullptr;
    // The picture's name comes from the path of the item's own icon: Shield.png would give
    // popup_objective_ico_powerup_shield.
    const std::string name =
        platform::ToLower("popup_objective_ico_powerup_" + tovra::StringUtil::RemoveExtension(asset->path));
    // Looks for the texture first, so that a power-up without a picture gives null instead of
    // asking for an image that is not there.
    return Assets().GetTextures(name).empty() ? nullptr : Assets().GetImage(name);
}

// The amount, and the coin behind it.
DisplayPointer CurrencyDisplay(const core::ProductTemplateCurrencyTemplate& product) {
    constexpr std::int32_t THOUSAND = 1000;
    constexpr double AMOUNT_WIDTH = 60;
    constexpr double ICON = 56;
    const auto display = Make<platform::DisplayContainer>();
    const auto icon = display->AddChild(
        mobile::CreateCurrencyVisual(product.currencyTypeId, "common_currencies_icon_large"));
    icon->SetScale(ICON / icon->Height());
    icon->SetX(AMOUNT_WIDTH + 6);
    std::string amount = std::to_string(product.quantity);
    // Whole thousands only, the rest is dropped: 999 stays 999, while 2500 becomes 2 with the
    // suffix.
    if (product.quantity >= THOUSAND)
        amount = std::to_string(product.quantity / THOUSAND) +
                 project::Localize(project::ELocalizationName::QUEST, "CURRENCY_THOUSANT_TEXT");
    display->AddChild(utils::TextFieldFromFormat(
        {.width = AMOUNT_WIDTH, .height = ICON, .size = 28, .horizontal = platform::HorizontalAlign::RIGHT},
        amount));
    return display;
}

// What lies in the slot; nothing when the slot stays empty.
std::optional<DisplayPointer> RewardIcon(const core::ProductTemplate& product) {
    if (const auto* const currency = dynamic_cast<const core::ProductTemplateCurrencyTemplate*>(&product))
        return CurrencyDisplay(*currency);
    const auto* const item = dynamic_cast<const core::ProductTemplateItemTemplate*>(&product);
    if (!item) return std::nullopt;
    const auto itemTemplate =
        ManagerA::Require<project::InventoryManagerGame>().CacheLogic().GetTemplateById(item->itemTemplateId);
    // An item without a template needs no check of its own: casting a null pointer gives null, so
    // both casts fail and the slot stays empty.
    if (const auto* const card = dynamic_cast<const project::CardTemplate*>(itemTemplate.get()))
        return CardIcon(*card);
    const auto* const consumable = dynamic_cast<const core::ConsumableTemplate*>(itemTemplate.get());
    if (!consumable) return std::nullopt;
    if (consumable->consumableTypeId == ConsumableTypes::ENERGY_BOOST)
        return EnergyIcon(consumable->maxChargeCount);
    if (consumable->consumableTypeId == ConsumableTypes::POWER_UP) return PowerUpIcon(consumable->id);
    return std::nullopt;
}

}  // namespace

void QuestRewardDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    const auto products =
        ManagerA::Require<project::QuestManagerVEX>().GetRewardProductListForQuestTemplateId(
            mQuestTemplateId);
    // The limit counts products, not pictures. A product that is skipped still uses up its place:
    // if the second of three is unknown, sockets stand at 0 and 300 with a gap between them.
    for (std::size_t i = 0; i < std::min(products.size(), MOST_REWARDS); ++i) {
        const auto icon = RewardIcon(*products[i]);
        if (!icon) continue;
        // The socket is added before the icon so that it lies behind it.
        const auto socket = AddChild(Assets().GetImage("popup_quest_reward_socket"));
        socket->SetX(static_cast<double>(i) * SLOT_DISTANCE);
        if (!*icon) continue;
        AddChild(*icon);
        (*icon)->SetPosition(socket->X() + (socket->Width() - (*icon)->Width()) / 2,
                             (socket->Height() - (*icon)->Height()) / 2);
    }
}

}  // namespace driftpeak::screen
