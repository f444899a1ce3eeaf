#include "support/SavedPlayer.hpp"

#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "driftpeak/project/save/VEXMCacheUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"

namespace test {

using common::ManagerA;
using namespace driftpeak::project;

SavedPlayer::SavedPlayer() {
    const auto player = platform::Make<PlayerManagerKX>();
    ManagerA::SetManager(PlayerManagerKX::DEFINITION, player);
    player->Init();
    for (const std::int32_t id : VEXMDefaultDataUtil::DEFAULT_DECK) {
        const auto card = std::make_shared<CardTemplate>();
        card->id = id;
        card->itemTypeId = driftpeak::core::ItemTypes::CARD;
        card->atkStat = id;
        Items().PutItemTemplate(card);
    }
}

void SavedPlayer::Start() {
    VEXMCacheUtil::ClearCaches();
    ManagerA::SetManager(VEXMDataImpl::DEFINITION, nullptr);
    ManagerA::SetManager(VEXMDataImpl::DEFINITION, platform::Make<VEXMDataImpl>());
    Store().Load();
}

void SavedPlayer::Save() {
    Store().Save();
    mInventory.runtime.loop.RunFrame();
}

VEXMDataImpl& SavedPlayer::Store() { return VEXMData::Store(); }

driftpeak::core::ItemPointer SavedPlayer::FindCoins() const {
    const auto purse = Items().GetFloatingContainer(driftpeak::core::SelectedAvatarId(),
                                                    driftpeak::core::ContainerTypes::CURRENCY);
    return Items().GetItemListByItemTemplateId(purse->id, COINS).at(0);
}

std::int32_t SavedPlayer::Coins() const { return FindCoins()->quantity; }
void SavedPlayer::SetCoins(std::int32_t quantity) { FindCoins()->quantity = quantity; }

}  // namespace test
