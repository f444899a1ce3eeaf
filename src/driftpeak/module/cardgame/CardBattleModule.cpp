/*
 * Runs the screen of a duel. SetData settles the duel's record, the steps of InitQueue turn it
 * into a DuelSession and load its pictures, CreateContent builds what is seen, and Update moves
 * the duel on. The session is null before the first step and after FlushContent, so the calls for
 * a lost connection and for going back check it first.
 */
#include "driftpeak/module/cardgame/CardBattleModule.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"
#include "driftpeak/module/cardgame/hud/BackgroundChooser.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/project/sound/SoundManagerVEX.hpp"
#include "driftpeak/project/worldmap/Characters.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"
#include "mobile/transition/GlintTransitionManager.hpp"
#include "scrollingengine2d/resource/ScrollingAssetManager.hpp"
#include "utils/card/CardAssetManager.hpp"

namespace driftpeak::screen::cardgame {

using mobile::EAssetListDefinition;

namespace {

// Template ids, where a repeated id is another copy of the card. Both decks have 15 cards and
// differ only in that the opponent has 68 and 83 where the player has 168 and 341.
constexpr std::int32_t PLAYER_DECK[] = {92, 168, 341, 94, 94, 94, 92, 92, 168, 341, 341, 168, 101, 101, 98};
constexpr std::int32_t OPPONENT_DECK[] = {92, 68, 83, 94, 94, 94, 92, 92, 68, 83, 83, 68, 101, 101, 98};

constexpr std::initializer_list<EAssetListDefinition> PICTURES_OF_ALL_DUELS = {
    EAssetListDefinition::CARD_GAME_ANIM, EAssetListDefinition::CARD_GAME_COMMON,
    EAssetListDefinition::DUEL_POPUP};

// Pictures that no duel shows. Other screens load them again when they need them.
constexpr EAssetListDefinition PICTURES_OF_NO_DUEL[] = {
    EAssetListDefinition::CRAFTING,  EAssetListDefinition::DECK_BUILDER, EAssetListDefinition::FILTERS,
    EAssetListDefinition::LOGIN,     EAssetListDefinition::MAIN_MENU,    EAssetListDefinition::MAP,
    EAssetListDefinition::MAP_POPUP, EAssetListDefinition::NEWS,         EAssetListDefinition::SHOP};

// The two decks take different forms: the opponent's is a list of template ids, while the player's
// is made of card items built from such ids.
DuelData MakeDefaultDuel() {
    DuelData data;
    data.characterId = {1};
    data.deckId.assign(std::begin(OPPONENT_DECK), std::end(OPPONENT_DECK));
    data.selectedDeck =
        ItemInstanceCreator::CreateCardDeckFromTemplateIds(PLAYER_DECK, DuelSession::GetTemplateById);
    return data;
}

}  // namespace

void CardBattleModule::LoadPicturesAhead() {
    AssetLists missing = PICTURES_OF_ALL_DUELS;
    // Lists that are loaded already are dropped, so a later call loads nothing twice.
    std::erase_if(missing, [](auto list) { return mobile::Assets().IsListLoaded(list); });
    if (!missing.empty()) mobile::Assets().LoadList(std::move(missing), nullptr);
}

void CardBattleModule::SetData(const project::ModuleData& data) {
    // Null when the data is no DuelData, and then the default duel is played.
    const auto* const given = Read<DuelData>(data);
    mData = given ? *given : MakeDefaultDuel();
    if (mData.selectedTutorial != EFlowHandlerList::NONE ||
        mData.cardGameContext == ECardGameContext::DUEL_FRIEND_BAR_CONTEXT)
        mData.playerPowerUpList.clear();
    // Debug decks turn the duel into a tutorial only after the check above, so such a duel keeps
    // its power-ups unless its record was a tutorial already or came from the friend bar.
    mData.debugDecks = DebugDecks::Load();
    if (mData.debugDecks) mData.selectedTutorial = EFlowHandlerList::DEBUG_TUTO;
}

mobile::GlintModule::AssetLists CardBattleModule::CreateAssetList() const {
    AssetLists lists = PICTURES_OF_ALL_DUELS;
    // The star and the tutorial each add a list of their own, so a duel with both loads five lists
    // instead of three.
    if (mData.activedStar != 0) lists.push_back(EAssetListDefinition::CARD_GAME_STAR);
    if (mData.selectedTutorial != EFlowHandlerList::NONE)
        lists.push_back(EAssetListDefinition::CARD_GAME_TUTO);
    return lists;
}

mobile::GlintModule::AssetLists CardBattleModule::CreateAssetListToUnload() const {
    return {EAssetListDefinition::SHOP_POPUP, EAssetListDefinition::LEVELUP_POPUP};
}

void CardBattleModule::InitQueue() {
    // The record is moved into the session here, so later steps must read it from mSession->info
    // and no longer from mData.
    AddInitStep("Create Handlers", [this] { mSession = platform::Make<DuelSession>(std::move(mData)); });
    AddInitStep("Creates the layers and the containers used in the game",
                [this] { AddChild(mSession->layers); });
    // Creates the duel itself, whose cards LoadPictures needs in order to know what to load.
    AddInitStep("Initiate handlers", [this] { mSession->Init(); });
    AddInitStep("VerifyConsumeEnergy", [this] {
        if (mSession->info.nodeType == static_cast<std::int32_t>(project::NodeTypes::DUEL))
            mSession->ConsumeEnergy();
    });
    AddInitStep("Load visual for the cards, AI and BG used in this combat.", [this] { LoadPictures(); });
    GlintModule::InitQueue();
}

void CardBattleModule::LoadPictures() {
    // Lists that are not needed go before the new pictures are loaded, so that both need not be in
    // memory together.
    for (const EAssetListDefinition list : PICTURES_OF_NO_DUEL)
        if (mobile::Assets().IsListLoaded(list)) mobile::Assets().ClearList({list});
    scrolling::ScrollingAssetManager::GetInstance().KeepLastScene();
    utils::CardPictures().Clear();
    // The ids come from the cards in the duel's state, so this works only after the session's
    // Init.
    utils::CardPictures().LoadCards(mSession->GetCardTemplateIds(), HoldInit());
    mSession->pictures->LoadList(
        {ChooseBackground(mSession->info).Path(), project::PortraitPath(mSession->GetCharacterId())},
        HoldInit());
}

void CardBattleModule::CreateContent() {
    mSession->CreateVisual();
    // Without a sound manager the duel goes on, and the song category is left as it is.
    if (auto* const sounds = common::FindManager<project::SoundManagerVEX>())
        sounds->SetSongCategory(project::ESongCategory::DUELS);
}

// The duel waits until the transition is gone, so that the player sees how their first cards are dealt.
void CardBattleModule::Update(std::uint32_t) {
    // Skipped ticks lose nothing, as the session keeps its readiness to switch until its own
    // Update reads it.
    if (!mobile::GlintTransitionManager::GetInstance().IsScreenCovered()) mSession->Update();
}

void CardBattleModule::OnDisconnectionEvent() {
    if (mSession) mSession->gameEnd->OnConnectionLost();
}

void CardBattleModule::Back() {
    if (mSession) mSession->hud->Back();
}

void CardBattleModule::FlushContent() {
    // The member is emptied first, so code that asks for the session during Dispose finds null,
    // while the value returned by exchange keeps the object alive until Dispose is done. The card
    // pictures are cleared after that, when the session no longer shows them.
    if (mSession) std::exchange(mSession, nullptr)->Dispose();
    utils::CardPictures().Clear();
}

}  // namespace driftpeak::screen::cardgame
