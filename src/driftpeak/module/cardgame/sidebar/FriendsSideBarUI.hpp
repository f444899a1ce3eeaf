// The friends who play the game too, those first who can help now. The others show when they can again.
#pragma once

#include "driftpeak/project/facebook/FriendData.hpp"
#include "mobile/adaptativeui/scroller/OptimizedScroller.hpp"
#include "platform/loop/Timer.hpp"

namespace driftpeak::screen::cardgame {

class FriendHelpHandler;

// Tells by CHILD_TAPPED who was asked for help.
class FriendsSideBarUI : public platform::DisplayContainer {
public:
    // Leaves out the friend with this id, who is the opponent. The id may be empty.
    FriendsSideBarUI(const FriendHelpHandler& help, std::string externalIdToExclude)
        : mHelp(help), mExternalIdToExclude(std::move(externalIdToExclude)) {}

    void Refresh();
    static const project::FriendData& FriendOf(const mobile::Scrollable& row);

protected:
    void OnCreated() override;

private:
    const FriendHelpHandler& mHelp;
    const std::string mExternalIdToExclude;
    std::shared_ptr<mobile::OptimizedScroller> mScroller;
    std::shared_ptr<platform::Timer> mTimer;
};

}  // namespace driftpeak::screen::cardgame
