/*
 * Lays out a row of up to three rewards on a gold background, under an objective, a text or
 * nothing. Draw reads the popup's data and picks the height of the row. DrawRewards then has
 * Rewards turn the products or the loot into plain Reward values and gives each one a column, and
 * DrawReward passes it to DrawAmount, DrawPowerUp or DrawCard by its kind. These methods share
 * nothing but the popup's data and its display tree.
 */
#include "driftpeak/popup/RewardPopup.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/common/quest/QuestIcon.hpp"
#include "driftpeak/project/bundle/GameBundles.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/popup/FullCardPopupData.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/asset/AssetCreationUtil.hpp"
#include "mobile/display/OnTap.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "util/number/NumberStringUtil.hpp"
#include "utils/card/DetailedCardFace.hpp"

namespace driftpeak::popup {

using mobile::Assets;
using platform::DisplayPointer;
using platform::Point;
using project::ETextColor;
using utils::QuantityPanel;

namespace {

constexpr project::ButtonLook BUTTON{
    .kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .width = 277, .height = 76};
constexpr double CARD_SCALE = 0.5;
constexpr double ICON_SCALE = 1.3;  // beside cards, other rewards would look poor

// For one, two and three rewards: where the middle of each lies.
constexpr double ONE[] = {450};
constexpr double TWO[] = {270, 630};
// Neighbours lie 280 apart, the same as COLUMN_WIDTH, so the three columns touch without
// overlapping: 30 to 310, 310 to 590 and 590 to 870.
constexpr double THREE[] = {170, 450, 730};
constexpr std::span<const double> COLUMNS[] = {{}, ONE, TWO, THREE};
constexpr double COLUMN_WIDTH = 280;

core::InventoryCacheLogic& Items() {
    return common::ManagerA::Require<project::InventoryManagerGame>().CacheLogic();
}

// Writes how many there are of a reward: beside it, or over its edge where its column ends.
void AddQuantity(platform::DisplayContainer& popup, std::int32_t quantity, Point position, double middle) {
    // A single thing needs no number. The 0 that QuantityOf gives for an item it cannot find ends
    // here as well.
    if (quantity <= 1) return;
    const auto panel = popup.AddChild(platform::Make<QuantityPanel>(utils::EQuantityPanel::OWNED));
    panel->SetQuantity(quantity);
    // Held back so that the panel's right edge stays within the column. With the middle at 170 and
    // a panel 80 wide, x is at most 170 + 140 - 80 = 230, so a wanted 250 becomes 230.
    panel->SetPosition(std::min(position.x, middle + COLUMN_WIDTH / 2 - panel->Width()), position.y);
}

void PutIconIntoMiddle(platform::DisplayObject& icon, Point middle) {
    icon.SetScale(ICON_SCALE);
    icon.SetPosition(middle.x - icon.Width() / 2, middle.y - icon.Height() / 2);
}

void PutIntoMiddle(platform::DisplayObject& object, Point middle) {
    object.SetPosition(middle.x - object.Width() / 2, middle.y - object.Height() / 2);
}

}  // namespace

void RewardPopup::Draw() {
    constexpr double ROW = 288;
    constexpr double ROW_BELOW_TEXTS = 340;
    const auto& data = GetData<project::RewardPopupData>();
    // An objective counts only with both a title and a text. It wins over contentText, which is
    // shown only when there is no objective.
    const bool hasObjective = !data.objectiveTitle.empty() && !data.objectiveText.empty();
    AddBigBackground(BackgroundColor::GOLD);
    AddTitle(data.titleText);
    AddCloseButton();
    AddBottomButton(BUTTON, Localize("sweet_button"), {this, [this] { Close({}); }});
    AddCornerIcon(hasObjective ? "popup_objectives_icon" : "popup_sword_icon");
    if (hasObjective) DrawObjective();
    const bool hasContent = !hasObjective && !data.contentText.empty();
    if (hasContent)
        AddText({.x = 60, .y = 84, .width = 780, .height = 108, .size = 32, .color = ETextColor::BROWN},
                data.contentText);
    // The blocks above end at y = 176 or 192, so the row moves down from 288 to 340 to make room
    // for them.
    DrawRewards(hasObjective || hasContent ? ROW_BELOW_TEXTS : ROW);
}

// Whatever the choice, a close that comes through this override saves first and only then hands
// over to InfoPopup.
void RewardPopup::Close(std::optional<EPopupCloseData> choice) {
    project::VEXMData::Save();
    InfoPopup::Close(choice);
}

void RewardPopup::DrawObjective() {
    constexpr platform::Rectangle PANEL{60, 84, 780, 92};
    constexpr double ICON = 84;
    constexpr double GAP = 14;
    const auto& data = GetData<project::RewardPopupData>();
    const auto panel = UI().AddChild(Assets().GetScale9Image(
        project::EScale9Definition::POPUP_OBJECTIVE_BACKGROUND, PANEL.width, PANEL.height));
    panel->SetPosition(PANEL.x, PANEL.y);

    // Without a quest bundle, a null template included, the cast gives null and the panel gets no
    // icon. The lines of text keep their place either way.
    const auto* const quest = dynamic_cast<const project::BundleQuestTemplate*>(data.bundleTemplate.get());
    if (const auto icon = quest ? shared::CreateQuestIconVisual(quest->questTemplateId) : nullptr) {
        icon->SetScale(ICON / icon->Height());
        UI().AddChild(icon);
        PutIntoMiddle(*icon, {PANEL.x + GAP + ICON / 2, PANEL.y + PANEL.height / 2});
    }
    AddLines({.x = PANEL.x + ICON + 2 * GAP,
              .y = PANEL.y + 6,
              .width = PANEL.width - ICON - 3 * GAP,
              .color = ETextColor::BROWN,
              .horizontal = platform::HorizontalAlign::LEFT},
             {{data.objectiveTitle, 32}, {data.objectiveText, 26}});
}

// The products win: the loot is read only when the product list is empty. Products that are
// neither items nor currency are passed over, so the result can be shorter than the list, or even
// empty.
std::vector<RewardPopup::Reward> RewardPopup::Rewards() const {
    const auto& data = GetData<project::RewardPopupData>();
    std::vector<Reward> rewards;
    for (const auto& product : data.productList) {
        if (const auto* const item = dynamic_cast<const core::ProductItem*>(product.get()))
            rewards.push_back({.itemTemplateId = item->item->itemTemplateId,
                               .quantity = QuantityOf(item->item->itemTemplateId)});
        if (const auto* const money = dynamic_cast<const core::ProductCurrency*>(product.get()))
            rewards.push_back({.quantity = money->givenAmount, .currency = money->currencyTypeId});
    }
    if (!data.productList.empty()) return rewards;
    for (const auto& loot : data.lootList) {
        Reward reward{.itemTemplateId = loot->item->itemTemplateId, .quantity = loot->item->quantity};
        // Loot carries money as an item. If the template is a currency, its type is set here,
        // which makes DrawReward show an amount instead of a card.
        if (const auto money = Items().FindTemplate<core::CurrencyTemplate>(reward.itemTemplateId))
            reward.currency = money->currencyTypeId;
        rewards.push_back(reward);
    }
    return rewards;
}

// How many of an item were given. The item itself may be the whole stack that the player has by now.
std::int32_t RewardPopup::QuantityOf(std::int32_t itemTemplateId) const {
    // Stays 0 when there is no bundle or the bundle does not name the item. If several entries
    // name it, the last one sets the quantity; they are not added up.
    std::int32_t quantity = 0;
    const auto& definition = GetData<project::RewardPopupData>().bundleTemplate;
    if (!definition) return quantity;
    for (const auto& product : definition->products) {
        const auto* const item = dynamic_cast<const core::ProductTemplateItemTemplate*>(product.get());
        if (item && item->itemTemplateId == itemTemplateId) quantity = item->quantity;
    }
    return quantity;
}

void RewardPopup::DrawRewards(double middle) {
    const auto rewards = Rewards();
    // COLUMNS has four entries, so no rewards, or more than three, are reported. Drawing goes on
    // all the same: none leaves the row empty, and of five the first three are shown.
    if (rewards.empty() || rewards.size() >= std::size(COLUMNS))
        tovra::Log::Report("RewardPopup/GenerateRewardPositionList",
                           "Somethign went wrong. Too many or too few rewards to display. Check your code.",
                           tovra::Log::ERROR);
    const auto columns = COLUMNS[std::min(rewards.size(), std::size(COLUMNS) - 1)];
    for (std::size_t i = 0; i < columns.size(); ++i) DrawReward(rewards[i], {columns[i], middle});
}

void RewardPopup::DrawReward(const Reward& reward, Point middle) {
    // Currency has to be tested first, as a reward made from a ProductCurrency names no item and
    // keeps the id 0.
    if (reward.currency)
        return DrawAmount(mobile::CreateCurrencyVisual(*reward.currency, "common_currencies_icon_large"),
                          reward.quantity, middle);
    const auto consumable = Items().FindTemplate<core::ConsumableTemplate>(reward.itemTemplateId);
    if (!consumable) return DrawCard(reward, middle);
    if (consumable->consumableTypeId != core::ConsumableTypes::ENERGY_BOOST)
        return DrawPowerUp(reward, middle);
    const std::int32_t energy = reward.quantity * consumable->maxChargeCount;
    // The lower the number in the picture's name, the larger the amount. Two items of 20 charges
    // give 40, which is above 30 but within 100, so the picture is popup_energy_icon_1.
    const int size = energy <= 30 ? 2 : energy <= 100 ? 1 : 0;
    DrawAmount(Assets().GetImage("popup_energy_icon_" + std::to_string(size)), energy, middle);
}

void RewardPopup::DrawAmount(const DisplayPointer& icon, std::int32_t amount, Point middle) {
    constexpr double NUMBER_HEIGHT = 50;
    const auto background = AddPicture("popup_reward_icon_background", 0, 0);
    PutIconIntoMiddle(*background, middle);
    UI().AddChild(icon);
    // Raised by half the height of the number, 25, to leave the strip at the bottom free for it.
    PutIconIntoMiddle(*icon, {middle.x, middle.y - NUMBER_HEIGHT / 2});
    AddText({.x = background->X(),
             .y = background->Y() + background->Height() - NUMBER_HEIGHT - 4,
             .width = background->Width(),
             .height = NUMBER_HEIGHT,
             .size = 44,
             .color = ETextColor::BROWN},
            util::NumberStringUtil::AddCommaSeperator(amount));
}

void RewardPopup::DrawPowerUp(const Reward& reward, Point middle) {
    constexpr double LEFT_OF_MIDDLE = 4;
    PutIconIntoMiddle(*AddPicture("popup_reward_icon_background", 0, 0), middle);
    const auto icon = UI().AddChild(mobile::CreatePowerUpVisual(reward.itemTemplateId));
    PutIconIntoMiddle(*icon, {middle.x - LEFT_OF_MIDDLE, middle.y});
    constexpr Point DISTANCE = QuantityPanel::DIST_FROM_POWER_UP;
    AddQuantity(UI(), reward.quantity,
                {icon->X() + DISTANCE.x * ICON_SCALE, icon->Y() + DISTANCE.y * ICON_SCALE}, middle.x);
}

void RewardPopup::DrawCard(const Reward& reward, Point middle) {
    const std::int32_t id = reward.itemTemplateId;
    const auto card =
        UI().AddChild(platform::Make<utils::DetailedCardFace>(id, utils::EDetailedCard::FULL, CARD_SCALE));
    PutIntoMiddle(*card, middle);
    card->LoadCardVisual();
    // The lambda takes the id by value: the reward it came from lives in a list local to
    // DrawRewards, which is gone by the time the player taps.
    mobile::OnTap(*card, {this, [id] {
                              project::IScreens::Current().ShowPopup(
                                  std::make_shared<project::FullCardPopupData>(id), nullptr, false);
                          }});
    constexpr Point DISTANCE = QuantityPanel::DIST_FROM_FULL_CARD;
    AddQuantity(UI(), reward.quantity, {card->X() + DISTANCE.x, card->Y() + DISTANCE.y}, middle.x);
}

}  // namespace driftpeak::popup
