// One opponent of the player's arena set: a button to fight them, or how the duel went.
#pragma once

#include "driftpeak/project/arena/Matches.hpp"
#include "platform/display/Button.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/text/TextField.hpp"

namespace driftpeak::screen::arena {

class DuelDisplay : public platform::DisplayContainer {
public:
    static constexpr double WIDTH = 415;
    static constexpr double HEIGHT = 65;

    void DisplayDuel(const std::shared_ptr<project::DuelArena>& duel);
    // Null before the first duel was shown.
    const std::shared_ptr<project::DuelArena>& CurrentDisplayedDuel() const { return mDuel; }

    std::shared_ptr<platform::Button> fightButton;  // hidden once the duel was fought

protected:
    void OnCreated() override;

private:
    void ShowName();

    std::shared_ptr<project::DuelArena> mDuel;
    platform::DisplayPointer mPicture;
    std::shared_ptr<platform::TextField> mName;
    std::shared_ptr<platform::TextField> mScore;
    std::shared_ptr<platform::MovieClip> mResult;
    std::shared_ptr<platform::TextField> mPoints;
};

}  // namespace driftpeak::screen::arena
