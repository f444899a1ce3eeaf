// Lies over the arena's duels when all are fought: tells when the next ones come, and sells them before.
#pragma once

#include "driftpeak/project/arena/Matches.hpp"
#include "platform/display/Button.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::arena {

class CompletedDuelBlocker : public platform::DisplayContainer {
public:
    // Buys a new set of duels; only shown while the next free one is still to come.
    std::shared_ptr<platform::Button> buyButton;

    platform::Callback<void()> onSetDue;  // called when the next free set can be fetched

    // Takes the player's set of opponents, or null if there is none.
    void PassMatches(std::shared_ptr<project::Matches> matches) { mMatches = std::move(matches); }
    // Hidden at first.
    void SetShown(bool isShown);
    void Dispose() override;

protected:
    void OnCreated() override;

private:
    std::shared_ptr<platform::TextField> AddText(const utils::GlintTextFormat& format, std::string_view key);
    // The time until the next set of duels; 0 if there is no set yet.
    double TimeLeft() const;
    void ShowTime();
    void Update();

    std::shared_ptr<project::Matches> mMatches;
    std::shared_ptr<platform::TextField> mOrWait;
    std::shared_ptr<platform::TextField> mCountdown;
    std::shared_ptr<platform::TextField> mGoOnline;
    std::shared_ptr<platform::TextField> mNewDuels;
};

}  // namespace driftpeak::screen::arena
