/*
 * Travels the campaign's maps by taps and drags until a place has reached its goal. Visit and
 * EarnStar differ in the test they hand to PlayUntil, and VisitAll visits one place after another.
 * Each pass of PlayUntil awaits a usable map, tests the goal, taps a place, answers the popup and
 * leaves a duel to mDuelPlayer. EarnStar sets mChallenge to choose a "Try" button, and sets it
 * back to 0 afterwards.
 */
#include "robot/MapPlayer.hpp"

#include <algorithm>
#include <iostream>
#include <map>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/map/MapModule.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "platform/loop/Clock.hpp"

namespace robot {

using driftpeak::project::EGlintModuleDefinition;
using driftpeak::project::IScreens;
using driftpeak::project::MapProgression;
using driftpeak::project::NodeTypes;
using driftpeak::project::StarCompletionTypes;
using driftpeak::screen::map::MapModule;
using platform::Point;

namespace {

constexpr int TRIES = 100;  // how often it crosses a place until somebody lies in wait there
constexpr int STARS = 3;

auto& Campaign() { return common::ManagerA::Require<driftpeak::project::WorldmapManagerVEX>().CacheLogic(); }

const platform::DisplayObject& ClipOf(const driftpeak::screen::map::XMLNode& node) {
    return *node.Visual()->Visual();
}

Point PlaceOf(const driftpeak::screen::map::XMLNode& node) {
    const platform::Rectangle bounds = ClipOf(node).GetBounds(nullptr);
    return {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
}

// True if the node is in view, and nothing lies over it.
bool CanTouch(const driftpeak::screen::map::XMLNode& node) {
    return platform::Runtime::Current().stage.HitTest(PlaceOf(node)) == &ClipOf(node);
}

double Now() { return platform::Runtime::Current().clock.Now(); }
bool IsOpen(EGlintModuleDefinition screen) { return IScreens::Current().MainModule() == screen; }

// True for a duel or a lesson that is completed, a treasure that is opened, an ambush that is beaten, and
// once another map is open.
bool IsDone(const driftpeak::screen::map::XMLNode& node) {
    // Entering a WORLD node leaves the world map, and an END node leads back to it, so these two
    // are judged by where the player is now, not by a completed flag.
    const bool isOnWorldMap = Campaign().GetMapProgression()->storyNodeId == MapProgression::ON_WORLD_MAP;
    if (node.Type() == NodeTypes::WORLD) return !isOnWorldMap;
    if (node.Type() == NodeTypes::END) return isOnWorldMap;
    return Campaign().GetStoryNodeById(node.BDStoryNode()->id)->completed;
}

}  // namespace

bool MapPlayer::Visit(const std::string& node) {
    return PlayUntil(node, [](const Node& goal) { return IsDone(*goal); });
}

bool MapPlayer::VisitAll() {
    const auto map = AwaitMap();
    if (!map) return false;
    // Names are collected instead of nodes, as the open map may change during the visits. The key
    // puts them in ascending order of their number; of two with the same number, the later stays.
    std::map<std::int32_t, std::string> goals;
    for (const Node& node : map->NodeList())
        if (node->Type() != NodeTypes::START && node->Type() != NodeTypes::TELEPORT &&
            (node->Type() != NodeTypes::TRAVEL || !node->GetProperty("ambush").empty()))
            goals[node->XmlNodeName()] = node->Name();
    // Stops at the first place that can't be reached.
    return std::ranges::all_of(goals, [this](const auto& goal) {
        auto& energy = common::ManagerA::Require<driftpeak::project::EnergyManager>();
        // Energy is filled up before each visit, so that a long tour doesn't fail for lack of it.
        energy.UpdateEnergyValue(energy.CurrentEnergy()->maximumEnergy);
        const bool isDone = Visit(goal.second);
        if (!isDone) std::cout << "node " << goal.second << " can't be reached\n";
        return isDone;
    });
}

bool MapPlayer::EarnStar(const std::string& node) {
    mChallenge = 1;
    const bool isEarned = PlayUntil(node, [](const Node& goal) {
        const auto& stars = Campaign().GetStoryNodeById(goal->BDStoryNode()->id)->storyStars;
        return std::ranges::any_of(stars, [](const auto& star) {
            return star->completionType == StarCompletionTypes::FULLY_COMPLETED;
        });
    });
    // Otherwise a later Visit would press a "Try" button too.
    mChallenge = 0;
    return isEarned;
}

bool MapPlayer::PlayUntil(const std::string& name, const std::function<bool(const Node&)>& isDone) {
    Node goal;
    for (int i = 0; i < TRIES; ++i) {
        // Fetched anew in each pass, since a duel or a journey may have replaced the map.
        const auto map = AwaitMap();
        if (!map) return false;
        // The goal stays the node of the first map. After a WORLD or END node another map is open,
        // which may not know the name, yet isDone must still judge that node.
        if (!goal) goal = map->GetNodeByName(name);
        if (!goal) return false;
        if (isDone(goal)) return true;
        // If the marker stands on the place already, it must leave it first, to cross it again.
        const bool hasToLeave = goal->Type() == NodeTypes::TRAVEL &&
                                Campaign().GetMapProgression()->storyNodeId == goal->BDStoryNode()->id;
        // The neighbour is tapped in this pass, and the place itself in a later one, when the
        // marker has left it.
        if (!Tap(map->GetNodeByName(hasToLeave ? goal->NodeLink().front() : name))) return false;
        AwaitEncounter();
        for (const std::string& button :
             {std::string("Go There"), std::string("Duel"), "Try " + std::to_string(mChallenge)}) {
            // The duel of a completed node is skipped, unless a star is to be earned there.
            if (!mScreen.Shows(button) || button == "Try 0") continue;
            // The first button on show wins. After it, the duel's screen needs time to open, hence
            // the second wait.
            mScreen.TapOn(button);
            AwaitEncounter();
            break;
        }
        // Goes round the challenges, 1, 2, 3 and 1 again, as 3 % 3 + 1 is 1. So a star that can't
        // be earned in one is tried in the next.
        if (mChallenge > 0) mChallenge = mChallenge % STARS + 1;
        // The outcome isn't needed here: the next pass tests the goal, and a lost duel just costs
        // one of the tries.
        if (IsOpen(EGlintModuleDefinition::CARD_GAME)) mDuelPlayer.Win();
    }
    return false;
}

std::shared_ptr<MapPlayer::Map> MapPlayer::AwaitMap() {
    std::shared_ptr<Map> map;
    WaitUntil(mScreen, [&] {
        if (mScreen.CanTap("popup_close_btn")) mScreen.TapOn("popup_close_btn");
        const auto open = MapModule::CurrentMap();
        // An open map counts once at least one of its nodes can be touched; before that, something
        // may still cover it.
        if (open && std::ranges::any_of(open->NodeList(), [](const auto& node) { return CanTouch(*node); }))
            map = open;
        return map != nullptr;
    });
    return map;
}

bool MapPlayer::Tap(const Node& node) {
    constexpr int DRAGS = 10;
    constexpr double LONGEST = 300;
    const platform::Stage& stage = platform::Runtime::Current().stage;
    const Point middle{stage.StageWidth() / 2, stage.StageHeight() / 2};
    for (int i = 0; i < DRAGS; ++i) {
        const Point place = PlaceOf(*node);
        if (CanTouch(*node)) {
            mScreen.Tap(place);
            return true;
        }
        // The finger moves opposite to the node's offset, to pull it towards the middle. With the
        // middle at 500 and the node at 900, the difference of -400 is limited to -300, and the
        // drag goes from 500 to 200.
        mScreen.Drag(middle, {middle.x + std::clamp(middle.x - place.x, -LONGEST, LONGEST),
                              middle.y + std::clamp(middle.y - place.y, -LONGEST, LONGEST)});
    }
    return false;
}

void MapPlayer::AwaitEncounter() {
    constexpr double LONGEST_WALK = 5000;
    // The deadline is fixed when the lambda is made, not at each call.
    const auto isOver = [end = Now() + LONGEST_WALK] {
        // The popup shows a portrait, so it may open late.
        const bool isLoading = IScreens::Current().IsPopupDisplayed();
        // Leaving the map ends the wait at once. Otherwise it lasts 5 seconds of the game's clock,
        // and longer while a popup is displayed whose close button isn't there yet.
        return !IsOpen(EGlintModuleDefinition::MAP) || (Now() > end && !isLoading);
    };
    WaitUntil(mScreen, [&] { return mScreen.Shows("popup_close_btn") || isOver(); });
}

}  // namespace robot
