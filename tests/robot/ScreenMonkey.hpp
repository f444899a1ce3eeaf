// Touches a screen anywhere, as a small child would, and keeps the books: what the player has changes only by
// what a touched button offers, for the price on it.
#pragma once

#include <optional>

#include "driftpeak/core/bundle/BundleEvent.hpp"
#include "driftpeak/project/screen/EGlintModuleDefinition.hpp"
#include "platform/base/RandomSource.hpp"
#include "platform/event/EventHandler.hpp"
#include "robot/Possessions.hpp"
#include "support/Screen.hpp"

namespace robot {

namespace project = driftpeak::project;

class ScreenMonkey {
public:
    ScreenMonkey(test::Screen& screen, project::EGlintModuleDefinition module);
    ~ScreenMonkey();

    // So many taps and drags. It comes back when they lead elsewhere, and leaves by the Back key in the end.
    // False at the first after which something is wrong, which is told.
    bool Play(int count);

private:
    // What they return is a fault, or empty.
    std::string DoSomething();
    std::string Touch(platform::Point from, platform::Point to);
    // After each touch, with what the touched button offers.
    std::string Check(const project::ShopItem* offer = nullptr);
    bool Return();
    bool Leave();

    bool IsThere() const;
    void FillPurse();
    void OnReward(const driftpeak::core::BundleEvent& event);
    std::size_t Draw(std::size_t count);
    platform::Point AnyPoint();
    std::optional<platform::Point> AnyBuyButton();

    test::Screen& mScreen;
    const project::EGlintModuleDefinition mModule;
    platform::RandomSource mRandom{7};
    Possessions mPossessions;  // when they were counted last
    Possessions mRewards;      // that have come since
    std::map<std::string, int> mDone;
    const platform::EventHandler mOnReward;
};

}  // namespace robot
