// The arena: five other players' decks a day, which the computer plays, for points and a place on the boards.
#pragma once

#include "driftpeak/module/arena/ArenaModuleUI.hpp"
#include "driftpeak/module/arena/OnlineDuelModule.hpp"
#include "platform/loop/Timer.hpp"

namespace driftpeak::screen::arena {

class ArenaModule : public OnlineDuelModule {
public:
    ArenaModule() : OnlineDuelModule(project::ELocalizationName::DUELARENA) {}

    // How the last duel ended, for those who come from it.
    void SetData(const project::ModuleData& data) override;

protected:
    AssetLists CreateAssetList() const override;
    void InitQueue() override;
    void CreateContent() override;

private:
    void FetchMatches();
    void SendUsedDeck();
    void FetchLeaderboards();

    void ShowStatistics();
    // Covers the duels if all of them are fought, or if there are none yet.
    void DisplayNeededBlockers();
    void ShowNewSet();
    void FetchNewSet();

    void BuyDuels();
    void OnSaveDatesCompared(const platform::Event& event);

    void StartDuel(const project::DuelArena& opponent);

    std::optional<project::ArenaModuleData> mLastDuel;
    std::shared_ptr<ArenaModuleUI> mView;
    // Runs while two saves are compared, before a purchase.
    std::shared_ptr<platform::Timer> mSaveDateTimeOut;
};

}  // namespace driftpeak::screen::arena
