// A duel on the screen, with the game's own cards and pictures, but without the rest of the game. The
// computer lays the cards of both sides.
#pragma once

#include "common/core/client/GameLoop.hpp"
#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/duel/CardGameAI.hpp"
#include "driftpeak/duel/ItemInstanceCreator.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/hud/BackgroundChooser.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "support/Economy.hpp"
#include "support/Folders.hpp"
#include "support/Screen.hpp"
#include "utils/card/CardAssetManager.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace test {

// Builds a duel session on a test runtime and puts its layers on the stage, ready to be looked at
// through `screen`. The constructor goes from folders to duel data, session, pictures and visuals,
// and each stage relies on the ones before it. `LayCards` then lets the AI choose for both sides
// and shows the local player's cards. The update manager is shared by the whole program, so the
// destructor empties it for the next test.
class ScreenDuel {
public:
    using Deck = std::vector<std::int32_t>;  // the ids of card templates
    // ALL links the game's folders into the runtime's and waits until the pictures are loaded;
    // NONE skips both.
    enum class Pictures { ALL, NONE };

    // With `Pictures::NONE`, clips have no labelled frames, either.
    ScreenDuel(const Deck& playerDeck, const Deck& opponentDeck, Pictures pictures = Pictures::ALL,
               driftpeak::duel::DuelData data = {}) {
        for (const char* const folder : {"asset", "installed", "config"})
            if (pictures == Pictures::ALL)
                std::filesystem::create_directory_symlink(ApplicationFolder() / folder,
                                                          Runtime().ApplicationFolder() / folder);
        mLoop->Start(60);
        // These three fields replace whatever the caller's data says; the rest of it is kept. The
        // opponent's deck stays a list of ids, while the player's is turned into card instances.
        data.characterId = {1};
        data.deckId = opponentDeck;
        data.selectedDeck = driftpeak::duel::ItemInstanceCreator::CreateCardDeckFromTemplateIds(
            playerDeck, driftpeak::screen::cardgame::DuelSession::GetTemplateById);
        session = platform::Make<driftpeak::screen::cardgame::DuelSession>(std::move(data));
        Runtime().stage->AddChild(session->layers);
        session->Init();
        if (pictures == Pictures::ALL) LoadPictures();
        // Comes after the loading, so that the visuals find their pictures.
        session->CreateVisual();
    }
    ~ScreenDuel() {
        // Runs while the economy, the loop and the screen still exist, as members are destroyed
        // after this body.
        session->Dispose();
        common::UpdateManager::GetInstance().Dispose();
    }

    TestRuntime& Runtime() { return mEconomy.inventory.runtime; }
    const Economy& Possessions() const { return mEconomy; }
    FakeScreens& Screens() { return mEconomy.screens; }

    // Fills both hands, and lays on both mats what the computer thinks best.
    void LayCards() {
        using namespace driftpeak::screen::cardgame;
        Duel& duel = *session->duel;
        for (const Side side : {Side::LOCAL, Side::OPPONENT}) {
            PlayerBO& player = duel.Player(side);
            // The hand must be full before the AI is set up, or it would choose among fewer cards.
            player.PickMissingCards();
            CardGameAI ai(duel, side);
            ai.SetupToRun();
            // Each call does a part of the search and returns true while more is left, so
            // `BestMove` has to wait for the end of the loop.
            while (ai.ProcessPossibilities()) {
            }
            player.chosenCards = ai.BestMove();
        }
        // Only the local player's choice is placed and shown here; the opponent's stays in
        // `chosenCards`.
        PlayerBO& player = duel.CurrentLocalPlayer();
        for (const CardPlacement& card : player.PlaceChosenCards(true))
            session->cards->ShowCardVisual(card.card);
        // The cards are on the mat now, so they must not remain listed as still to be placed.
        player.chosenCards.clear();
        session->cards->ShowState();
        session->hud->ShowState();
    }

private:
    void LoadPictures() {
        using namespace mobile;
        using enum EAssetListDefinition;
        // Must equal the number of loads below that are given `onLoaded`; another load needs a
        // higher count.
        int toCome = 3;
        const auto onLoaded = [&toCome] { --toCome; };
        Assets().LoadList({COMMON, CARD_GAME_ANIM, CARD_GAME_COMMON}, onLoaded);
        utils::CardPictures().LoadCards(session->GetCardTemplateIds(), onLoaded);
        // The background is chosen from the session's info, so the session must exist by now.
        session->pictures->LoadList({driftpeak::screen::cardgame::ChooseBackground(session->info).Path(),
                                     "asset/misc/mapcharacter/mapcharacter_duelcharacter1"},
                                    onLoaded);
        // Repeats until all loads have reported. The callback refers to the local counter, so
        // returning earlier would leave it with a dangling reference.
        while (!Runtime().RunUntil([&toCome] { return toCome == 0; })) {
        }
    }

    // Stands first because it owns the runtime that `screen` is built on, and so it is also
    // destroyed last.
    Economy mEconomy;
    // Held for as long as the duel lives; `LoadPictures` reaches the pictures through `Assets()`
    // and `CardPictures()` instead.
    const std::shared_ptr<mobile::AssetManagerWrapper> mAssets =
        platform::Make<mobile::AssetManagerWrapper>();
    const std::shared_ptr<utils::SharedCardAssetManager> mCardPictures =
        platform::Make<utils::SharedCardAssetManager>();
    const std::shared_ptr<utils::FacebookCache> mUserPictures = platform::Make<utils::FacebookCache>();
    const std::shared_ptr<common::GameLoop> mLoop =
        platform::Make<common::GameLoop>(common::UpdateManager::GetInstance());

public:
    Screen screen{Runtime()};
    // Filled in the constructor's body. As the last member it is released first, before the screen
    // and the managers.
    std::shared_ptr<driftpeak::screen::cardgame::DuelSession> session;
};

}  // namespace test
