// What the arena draws: the player and their points of this week, their five opponents, and what the next win
// brings.
#pragma once

#include <optional>
#include <vector>

#include "driftpeak/module/arena/CompletedDuelBlocker.hpp"
#include "driftpeak/module/arena/DuelDisplay.hpp"
#include "driftpeak/module/arena/WinStreakDisplay.hpp"
#include "driftpeak/project/arena/ArenaModuleData.hpp"
#include "mobile/display/AbstractView.hpp"

namespace driftpeak::screen::arena {

class ArenaModuleUI : public mobile::AbstractView {
public:
    // The set may be null. After a won duel, the player's points count up to the new number.
    ArenaModuleUI(std::shared_ptr<project::Matches> matches, std::optional<project::ArenaModuleData> lastDuel)
        : AbstractView(project::ELocalizationName::DUELARENA),
          mMatches(std::move(matches)),
          mLastDuel(std::move(lastDuel)) {}

    std::vector<std::shared_ptr<DuelDisplay>> duels;
    std::shared_ptr<CompletedDuelBlocker> blocker;

    std::shared_ptr<platform::Button> leaderboardButton;
    std::shared_ptr<platform::Button> rewardButton;
    std::shared_ptr<platform::Button> statisticsButton;

    // Shows another set of opponents, and the player's points without counting up.
    void PassData(std::shared_ptr<project::Matches> matches);
    // Moves the meter for wins in a row, which the player couldn't see before.
    void OnTransitionCompleted();

private:
    void CreateContent() override;
    void AddPlayerInfo(platform::DisplayContainer& panel);
    void AddDuels(platform::DisplayContainer& panel);
    void AddMeter(platform::DisplayContainer& panel);
    void AddButtons(double y);

    void UpdateDisplayedData();
    void ShowScore();
    void CountOn();

    std::shared_ptr<project::Matches> mMatches;
    std::optional<project::ArenaModuleData> mLastDuel;
    std::shared_ptr<platform::TextField> mScore;
    std::int32_t mShownScore = 0;
    std::int32_t mFinalScore = 0;
    std::int32_t mScoreStep = 0;
    std::shared_ptr<WinStreakDisplay> mWinStreak;
};

}  // namespace driftpeak::screen::arena
