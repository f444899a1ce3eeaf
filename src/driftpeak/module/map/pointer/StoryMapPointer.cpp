/*
 * Walks the marker along a route in timed steps. MovePointer stores the route and registers
 * Update, which makes one step whenever the delay has passed. A step first examines the current
 * node, which may end the way, and otherwise moves to the front of the route. Arrive ends the walk
 * and tells the listeners.
 */
#include "driftpeak/module/map/pointer/StoryMapPointer.hpp"

#include <algorithm>

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/module/map/node/StoryNodes.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace driftpeak::screen::map {

using common::UpdateManager;

namespace {

double Now() { return platform::Runtime::Current().clock.Now(); }

// True if the marker can't walk past the node.
bool HoldsMarker(const XMLNode& node) {
    switch (node.Type()) {
        case NodeTypes::END:
            return true;
        case NodeTypes::DUEL:
        case NodeTypes::TREASURE:
        case NodeTypes::TUTORIAL:
            return !node.BDStoryNode()->completed;
        default:
            return false;
    }
}

}  // namespace

void StoryMapPointer::MovePointer(XMLNode::Names route) {
    const bool isOnTeleport = CurrentNode()->Type() == NodeTypes::TELEPORT;
    // An empty route must be examined first, as DoPointerMove would otherwise take the front of an
    // empty list.
    mCheckNode = isOnTeleport || route.empty();
    // If there is a route, the player walks away from the teleport.
    mIsTeleportDone = isOnTeleport && !route.empty();
    mRoute = std::move(route);
    mIsMoving = true;
    mNextMove = Now() + MOVE_POINTER_DELAY;
    UpdateManager::GetInstance().RegisterForUpdate({this, &StoryMapPointer::Update});
}

void StoryMapPointer::StopMoving() {
    mIsMoving = false;
    UpdateManager::GetInstance().UnregisterForUpdate({this, &StoryMapPointer::Update});
}

void StoryMapPointer::Dispose() {
    StopMoving();
    AbstractPointer::Dispose();
}

void StoryMapPointer::Update() {
    // The marker waits while a popup is open, as what it meets would happen behind it.
    if (Now() < mNextMove || project::IScreens::Current().IsPopupDisplayed()) return;
    // Counts from now, not from the time that was due, so a long wait isn't followed by a burst of
    // steps.
    mNextMove = Now() + MOVE_POINTER_DELAY;
    DoPointerMove();
}

void StoryMapPointer::DoPointerMove() {
    if (mCheckNode && ExamineCurrentNode()) return;
    mCheckNode = true;
    const NodePointer next = mFindNode(mRoute.front());
    mRoute.erase(mRoute.begin());
    UpdateCurrentPosition(next);
}

bool StoryMapPointer::ExamineCurrentNode() {
    // Has to come before the tests below: it may add the partner to an empty route, which keeps
    // the way from ending here.
    FollowTeleport();
    const auto* const travelNode = dynamic_cast<const TravelNode*>(CurrentNode().get());
    // The chance is drawn anew on each travel node examined, and an ambush ends the way even if
    // the route goes on.
    const bool isAmbushed = travelNode && tovra::Random().Bool(travelNode->Ambush());
    if (!isAmbushed && !mRoute.empty() && !HoldsMarker(*CurrentNode())) return false;
    Arrive(isAmbushed);
    return true;
}

void StoryMapPointer::FollowTeleport() {
    if (CurrentNode()->Type() != NodeTypes::TELEPORT) {
        mIsTeleportDone = false;
        return;
    }
    // The flag stays set on arrival at the partner, which is a TELEPORT too. Without it the
    // partner would send the marker back, and so on without end.
    if (!std::exchange(mIsTeleportDone, true) && mRoute.empty())
        for (const std::string& link : CurrentNode()->NodeLink())
            if (const auto partner = mFindNode(link); partner && partner->Type() == NodeTypes::TELEPORT)
                return mRoute.push_back(link);
}

void StoryMapPointer::Arrive(bool isAmbushed) {
    // Stops before the event goes out, so that a listener can start a new walk at once. In the
    // other order that walk would be stopped again.
    StopMoving();
    DispatchEvent(PointerEvent(isAmbushed));
}

}  // namespace driftpeak::screen::map
