// A duel on screen. It owns the duel's services, both sides, and the two states between which a duel goes
// back and forth: the sides choose cards, then the round is replayed. Start reading here.
//
// Its services know each other through it, and no one else knows them. Who leads through the duel is the
// director (`FlowHandlerBO`): it hears on `flowEvents` how far the duel is, and lets it go on.
#pragma once

#include <array>

#include "driftpeak/duel/Duel.hpp"
#include "driftpeak/duel/DuelStarHandler.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/module/cardgame/layer/CGLayerManager.hpp"
#include "mobile/asset/ExternalAssetManager.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class CardGameHUD;
class CardSkins;
class CardZoomingHandler;
class FeatureAccessHandler;
class FeedbackHandler;
class FlowHandlerBO;
class FriendHelpHandler;
class GameEndHandler;
class GameFlowEventDispatcher;
class LocalPlayer;
class OpponentPlayer;
class PowerUpHandler;
class SidebarHandler;
class SoundHandler;
class SpeechHandler;

enum class ECardGameState { PICK_CARD_STATE, PLAY_ROUND };

class DuelSession : public platform::Object, public platform::IDisposable, private IDuelDisplay {
public:
    explicit DuelSession(DuelData data);
    ~DuelSession() override;

    // The duel's record. Lessons change it in `Init`, before the duel is built from it.
    DuelData info;
    const std::shared_ptr<CGLayerManager> layers;
    // The opponent's portrait and the background: these differ from duel to duel.
    const std::shared_ptr<mobile::ExternalAssetManager> pictures;

    // The services, in the order in which they are initialised. The services of the rules are in the duel
    // itself.
    const std::shared_ptr<FeedbackHandler> feedback;
    const std::shared_ptr<PowerUpHandler> powerUps;
    const std::shared_ptr<CardGameHUD> hud;
    const std::shared_ptr<CardZoomingHandler> zoom;
    const std::shared_ptr<GameFlowEventDispatcher> flowEvents;
    const std::shared_ptr<SpeechHandler> speech;
    const std::shared_ptr<FriendHelpHandler> friendHelp;
    const std::shared_ptr<SoundHandler> sounds;
    const std::shared_ptr<FeatureAccessHandler> features;
    const std::unique_ptr<DuelStarHandler> star;
    const std::shared_ptr<GameEndHandler> gameEnd;
    const std::shared_ptr<SidebarHandler> sideBar;

    const std::shared_ptr<FlowHandlerBO> flow;

    // The duel itself: null until `Init` is called.
    std::unique_ptr<Duel> duel;
    std::shared_ptr<CardSkins> cards;
    std::shared_ptr<LocalPlayer> localPlayer;
    std::shared_ptr<OpponentPlayer> opponentPlayer;

    void Init();
    // Called when all pictures are loaded. The duel begins with the next update.
    void CreateVisual();
    // Called once a logic frame. Only here does the duel go from one state to the next.
    void Update();
    void Dispose() override;

    // None before the first update.
    std::optional<ECardGameState> CurrentState() const { return mState; }
    // Rounds started so far.
    std::int32_t RoundCount() const { return mRoundCount; }

    // Called by the director, when the player may choose cards.
    void StartPickCardPhase();
    // Called when a side has chosen its cards, or when the round was replayed.
    void OnStateFinished(ECardGameState state);
    // Spends the energy for the duel's node.
    void ConsumeEnergy() const;

    // The templates of all cards that the duel may show, each once.
    std::vector<std::int32_t> GetCardTemplateIds() const;
    // How many friends help a side. Some cards grow with this number.
    std::int32_t CountFriends(Side side) const;
    // The number of the character whose portrait and name the opponent has.
    std::int32_t GetCharacterId() const { return info.characterId.empty() ? 1 : info.characterId.front(); }
    // Finds a template in the inventory's cache; null if it isn't there.
    static std::shared_ptr<const project::ItemTemplate> GetTemplateById(std::int32_t id);

private:
    void CreateDuel();
    void PlayRound();

    // These answer what the rules ask for while a round is computed or replayed.
    void LaunchPowerUpEffects(Duel&) override;
    void PlayEffectVisual(Duel& duel, const VisualFeedbackData& data) override;
    void DispatchEvent(Duel& duel, platform::EventType event) override;
    void OnRoundEnd(Duel&) override;
    void OnGameEnd(Duel&, EDuelEndResult result) override;

    template <class Function>
    void ForEachHandler(Function function) const;

    std::optional<ECardGameState> mState;
    bool mIsReadyToSwitch = false;
    int mFinishedSides = 0;
    std::int32_t mRoundCount = 0;
};

}  // namespace driftpeak::screen::cardgame
