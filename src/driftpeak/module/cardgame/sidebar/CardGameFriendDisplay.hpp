// A friend in the side bar of a duel: a tap asks them for help.
#pragma once

#include "driftpeak/module/cardgame/friendhelp/FriendHelpHandler.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "mobile/adaptativeui/scroller/Scrollable.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/text/TextField.hpp"

namespace driftpeak::screen::cardgame {

struct FriendScrollerData : mobile::AbstractScrollerData {
    FriendScrollerData(std::shared_ptr<project::FriendData> who, const FriendHelpHandler& handler);

    const std::shared_ptr<project::FriendData> friendData;
    const FriendHelpHandler& help;
};

class CardGameFriendDisplay : public mobile::Scrollable {
public:
    void RefreshRender() override;
    // Shows whether the friend can help now, or when they can.
    void SoftRefresh() override;

protected:
    void OnCreated() override;

private:
    std::shared_ptr<platform::MovieClip> mBackground;
    std::shared_ptr<platform::TextField> mName;
    std::shared_ptr<platform::TextField> mState;
    platform::DisplayPointer mPicture;
};

}  // namespace driftpeak::screen::cardgame
