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

    // Taps and drags so many times. If a touch leads to another screen, it comes back, and in the end it
    // leaves by the Back key. At the first fault, it tells what is wrong, and gives false.
    bool Play(int count);

private:
    // These three give the fault that they find, or an empty text.
    std::string DoSomething();
    std::string Touch(platform::Point from, platform::Point to);
    // Called after each touch. Checks that the player's possessions have changed only as the touched button
    // offers.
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
    Possessions mPossessions;  // what the player had when it was last counted
    Possessions mRewards;      // what the player was given since then
    std::map<std::string, int> mDone;
    const platform::EventHandler mOnReward;
};

}  // namespace robot
