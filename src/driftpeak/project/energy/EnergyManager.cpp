/*
 * Runs the clock that gives energy back, and passes on the requests that use it. The first dated
 * record is caught up for the time away; after that, a countdown adds points until the energy is
 * full. A use of energy goes out through mDal and comes back as a notification with a new record,
 * so a pointer to the old one goes stale.
 */
#include "driftpeak/project/energy/EnergyManager.hpp"

#include <algorithm>
#include <cmath>

#include "driftpeak/project/player/PlayerDate.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"
#include "util/time/TimeUtil.hpp"

namespace driftpeak::project {

using Event = EnergyManagerEvent;
using platform::Runtime;

void EnergyManager::Init() {
    mDal = platform::Make<EnergyManagerDalMobile>(*this);
    InitComplete();
}

void EnergyManager::Dispose() {
    if (mDal) mDal->Dispose();
    // Otherwise the countdown could still call this manager after its disposal.
    Runtime::Current().loop.CancelCall(mCountdown);
}

void EnergyManager::SetCurrentEnergy(std::shared_ptr<core::Energy> energy) {
    mCurrentEnergy = std::move(energy);
    // A record without a date is kept, but catching up and the countdown wait for one that has a
    // date.
    if (!mCurrentEnergy || !mCurrentEnergy->lastUpdateDate) return;
    if (!mHasCaughtUp) CatchUp();
    RestartCountdown();
}

void EnergyManager::CatchUp() {
    mHasCaughtUp = true;
    const platform::Date now = PlayerDate();
    // If the clock was set back, that counts as time passed, too.
    const double elapsed =
        std::abs(now.time - (mCurrentEnergy->lastUpdateDate->time + mConfiguration.updateDelay));
    mCurrentEnergy->lastUpdateDate = now;
    if (IsFull()) return;
    // Each started delay counts as a whole one, and the least gain is one step. A record saved 5.5
    // minutes ago gives 270000 ms beyond the first delay, thus 4.5 steps, rounded up to 5, and 10
    // points.
    const double gain =
        std::ceil(std::max(1.0, elapsed) / mConfiguration.updateDelay) * mConfiguration.updateRatio;
    // The limit is applied before the cast, so that a very long absence still fits into 32 bits.
    UpdateEnergyValue(static_cast<std::int32_t>(std::min<double>(gain, mCurrentEnergy->maximumEnergy)));
}

void EnergyManager::RestartCountdown() {
    if (!mHasCaughtUp) return;
    platform::MainLoop& loop = Runtime::Current().loop;
    loop.CancelCall(mCountdown);
    mCountdown = loop.CallLater(mConfiguration.updateDelay, {this, &EnergyManager::OnCountdownEnd});
    mCountdownEnd = Runtime::Current().clock.Now() + mConfiguration.updateDelay;
}

void EnergyManager::OnCountdownEnd() {
    // A full energy ends the chain of countdowns. The next change to a full record starts it
    // again.
    if (!mCurrentEnergy || IsFull()) return;
    mCurrentEnergy->lastUpdateDate = PlayerDate();
    RestartCountdown();
    UpdateEnergyValue(mConfiguration.updateRatio);
}

double EnergyManager::TimeToNextUpdate() const {
    const double left = mCountdownEnd - Runtime::Current().clock.Now();
    // Rounds up, so 58200 ms left gives 59000, and a countdown that is over gives 0.
    return std::max(0.0, std::ceil(left / util::TimeUtil::SECOND) * util::TimeUtil::SECOND);
}

std::string EnergyManager::FormattedTimeToUpdate(bool padMinutes) const {
    const auto time = static_cast<std::int32_t>(TimeToNextUpdate());
    const bool isPadded = padMinutes && time < 10 * util::TimeUtil::MINUTE;
    return (isPadded ? "0" : "") + util::TimeUtil::MillisecondsToMinutesString(time);
}

void EnergyManager::UpdateEnergyValue(std::int32_t amount, bool capAtMaximum) {
    if (!mCurrentEnergy) return;
    // After a full energy, the player waits the whole time for the first points.
    if (IsFull()) RestartCountdown();
    const std::int64_t highest = capAtMaximum ? mCurrentEnergy->maximumEnergy : INT32_MAX;
    // Added in 64 bits, so that a large reward can't overflow before the limits apply. Taking 8
    // from 5 gives 0.
    const std::int64_t sum = std::int64_t{mCurrentEnergy->energy} + amount;
    mCurrentEnergy->energy = static_cast<std::int32_t>(std::max<std::int64_t>(std::min(sum, highest), 0));
    TellSuccess(Event::ON_ENERGY_CHANGED);
}

void EnergyManager::DoConsumeEneryRequest(std::int32_t nodeTemplateId, bool duelResult) {
    ConsumeEnergyRequest request;
    request.nodeTemplateId = nodeTemplateId;
    request.duelResult = duelResult;
    mDal->DoAmfRequest(request);
}

void EnergyManager::DoConsumeEnergyShuffleRequest(std::int32_t energyCost) {
    ConsumeEnergyShuffleDeckRequest request;
    request.energyCost = energyCost;
    mDal->DoAmfRequest(request);
}

void EnergyManager::GetEnergy() {
    if (std::exchange(mIsAsking, true)) return;
    mDal->DoAmfRequest(core::GetEnergyRequest());
}

void EnergyManager::OnGetEnergyResponse(core::GetEnergyResponse& response) {
    // Cleared before the check, so that GetEnergy can ask again after a failed answer, too.
    mIsAsking = false;
    if (!ValidateResponse(response, Event::ON_GET_ENERGY)) return;
    SetCurrentEnergy(response.energyAvatar);
    TellSuccess(Event::ON_GET_ENERGY);
}

void EnergyManager::OnEnergyChangedNotification(EnergyChangedNotification& notification) {
    if (!notification.updatedEnergyAvatar) return;
    // Has to look at the old record, before the new one replaces it: a full energy has no
    // meaningful countdown to continue.
    if (mCurrentEnergy && IsFull()) RestartCountdown();
    mCurrentEnergy = notification.updatedEnergyAvatar;
    TellSuccess(Event::ON_ENERGY_CHANGED);
}

void EnergyManager::TellConsumed(const common::AbstractResponse& response) {
    if (ValidateResponse(response, Event::ON_ENERGY_CONSUME_RESPONSE))
        TellSuccess(Event::ON_ENERGY_CONSUME_RESPONSE);
}

}  // namespace driftpeak::project
