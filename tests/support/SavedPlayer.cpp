/*
 * Sets up a game around an inventory and replays its start against the same saved data. The
 * constructor registers the managers and the templates of the default deck, and with a server also
 * an HTTP channel. A start swaps the store in the registry for a new one and loads it, so whatever
 * should outlast a start has to be saved first. Coins are read and changed directly on the item in
 * the inventory's cache.
 */
#include "support/SavedPlayer.hpp"

#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "driftpeak/project/facebook/FacebookManagerMobile.hpp"
#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "driftpeak/project/save/VEXMCacheUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "driftpeak/project/server/MockManager.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "platform/net/CurlNetwork.hpp"

namespace test {

using common::ManagerA;
using namespace driftpeak::project;

// The inventory is built first, with a real network only if there is a server, because the channel
// needs its registry.
SavedPlayer::SavedPlayer(GameServer* server)
    : mInventory(server ? MakeNetwork<platform::CurlNetwork> : NetworkFactory()) {
    if (server) InstallChannel("Http", server->Url());
    ManagerA::SetManager(FakeSocialNetwork::DEFINITION, mSocialNetwork);
    const auto player = platform::Make<PlayerManagerKX>();
    ManagerA::SetManager(PlayerManagerKX::DEFINITION, player);
    player->Init();
    // Gives the inventory a template for each card of the default deck. The id also serves as the
    // attack value, so cards with different ids differ in strength.
    for (const std::int32_t id : VEXMDefaultDataUtil::DEFAULT_DECK) {
        const auto card = std::make_shared<CardTemplate>();
        card->id = id;
        card->itemTypeId = driftpeak::core::ItemTypes::CARD;
        card->atkStat = id;
        Items().PutItemTemplate(card);
    }
}

// An offline player who never called `ConnectInside` has no channel. The body runs before the
// members go, so the channel is disposed of while the inventory still exists.
SavedPlayer::~SavedPlayer() {
    if (mChannel) mChannel->Dispose();
}

void SavedPlayer::ConnectInside() {
    ManagerA::SetManager(MockManager::DEFINITION, platform::Make<MockManager>());
    InstallChannel("Mock", "nowhere");
    mChannel->Connect();
}

// The URL is pasted into the XML between apostrophes, so it must not contain one itself. The
// configuration is read before the engine and the channel are made, so both can find it.
void SavedPlayer::InstallChannel(const std::string& technology, const std::string& serverUrl) {
    common::RegisterChannelMessages();
    pugi::xml_document document;
    document.load_string(("<c><http><var name='serverUrl' value='" + serverUrl +
                          "'/></http><client><var name='version' value='1.2.0'/><var name='assetPath' "
                          "value='/packages/'/></client></c>")
                             .c_str());
    mInventory.registry.util->ReadConfig(document);
    ManagerA::Engine.Set(platform::Make<MobileEngine>());
    mChannel = platform::Make<MobileEngineServerCom>();
    // The slot may already be taken, as RegistryScope puts a fake channel there.
    ManagerA::EngineCom.Clear();
    ManagerA::EngineCom.Set(mChannel);
    mChannel->Init(technology);
}

void SavedPlayer::Start() {
    ManagerA::Require<AvatarManagerKX>().SetSelectedAvatarId(AvatarManagerKX::NO_AVATAR);
    VEXMCacheUtil::ClearCaches();
    // The old store leaves the registry before the new one is even constructed.
    ManagerA::SetManager(VEXMDataImpl::DEFINITION, nullptr);
    ManagerA::SetManager(VEXMDataImpl::DEFINITION, platform::Make<VEXMDataImpl>());
    Store().Load();
}

void SavedPlayer::StartWithSession() {
    GameSettings::GetInstance().LoadFromSharedObject();
    ManagerA::SetManager(FacebookManagerMobile::DEFINITION, nullptr);
    const auto network = platform::Make<FacebookManagerMobile>();
    ManagerA::SetManager(FacebookManagerMobile::DEFINITION, network);
    Start();
    // The login comes after a full start and may bring in another user than the one whose state
    // `Start` has loaded. That is why the store is loaded a second time below.
    network->Login();
    GameSettings::GetInstance().Save();
    Store().Load();
}

void SavedPlayer::Save() {
    Store().Save();
    // One frame of the loop lets the write finish.
    mInventory.runtime.loop.RunFrame();
}

VEXMDataImpl& SavedPlayer::Store() { return VEXMData::Store(); }

// Needs a selected avatar whose currency container holds coins. The first stack found is the one
// that counts.
driftpeak::core::ItemPointer SavedPlayer::FindCoins() const {
    const auto purse = Items().GetFloatingContainer(driftpeak::core::SelectedAvatarId(),
                                                    driftpeak::core::ContainerTypes::CURRENCY);
    return Items().GetItemListByItemTemplateId(purse->id, COINS).at(0);
}

std::int32_t SavedPlayer::Coins() const { return FindCoins()->quantity; }
// Changes the item in memory; without `Save`, the next start brings back the old number.
void SavedPlayer::SetCoins(std::int32_t quantity) { FindCoins()->quantity = quantity; }

}  // namespace test
