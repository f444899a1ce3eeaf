// The player's energy: time gives it back up to a maximum, rewards also beyond that, and duels and treasures
// take it.
//
// The save store hands the record over at the start, and takes it again for each save. Everything happens on
// the device, within the call.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/energy/EnergyManagerDalMobile.hpp"
#include "driftpeak/project/energy/EnergyMessages.hpp"
#include "platform/loop/MainLoop.hpp"

namespace driftpeak::project {

class EnergyManagerEvent : public util::GenericEvent {
public:
#define ENERGY_EVENT(name) "com.ziruvurizor.driftpeak.project.energy.event.EnergyManagerEvent::" name
    static constexpr platform::EventType ON_GET_ENERGY = ENERGY_EVENT("ON_GET_ENERGY");
    static constexpr platform::EventType ON_ENERGY_CHANGED = ENERGY_EVENT("ON_ENERGY_CHANGED");
    static constexpr platform::EventType ON_ENERGY_CONSUME_RESPONSE =
        ENERGY_EVENT("ON_ENERGY_CONSUME_RESPONSE");
#undef ENERGY_EVENT
    using GenericEvent::GenericEvent;
};

// How fast the player gets energy back.
struct EnergyConfiguration {
    std::int32_t updateDelay = 60000;  // in milliseconds, from one gain to the next
    std::int32_t updateRatio = 2;      // how many points the player gains each time
    std::int32_t updateBuffer = 0;     // without a meaning in this game
};

class EnergyManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.energy::EnergyManager";

    void Init() override;
    void Dispose() override;

    // Null until there is a player. Each use of energy puts a new record here.
    const std::shared_ptr<core::Energy>& CurrentEnergy() const { return mCurrentEnergy; }
    // The first record of a run also gets the points for the time since it was saved.
    void SetCurrentEnergy(std::shared_ptr<core::Energy> energy);

    const EnergyConfiguration& Configuration() const { return mConfiguration; }
    // How long the player waits for the next points: milliseconds, in whole seconds. 0 if there is nothing to
    // wait for.
    double TimeToNextUpdate() const;
    // The time that the player still waits, as a text: "0:59".
    std::string FormattedTimeToUpdate(bool padMinutes = false) const;

    // Adds points. A negative amount takes them.
    void UpdateEnergyValue(std::int32_t amount, bool capAtMaximum = true);
    // Takes what a node costs. Call this before a duel, after an ambush that was lost, or, with `duelResult`,
    // when a treasure is opened.
    void DoConsumeEneryRequest(std::int32_t nodeTemplateId, bool duelResult = false);
    void DoConsumeEnergyShuffleRequest(std::int32_t energyCost);
    // Asks the server for the player's energy. Only games whose server keeps it need this. Until the server
    // has answered, further calls ask nothing.
    void GetEnergy();

    // Called by the data access when the server answers.
    void OnGetEnergyResponse(core::GetEnergyResponse& response);
    void OnConsumeEnergyResponse(ConsumeEnergyResponse& response) { TellConsumed(response); }
    void OnConsumeEnergyShuffleDeckResponse(ConsumeEnergyShuffleDeckResponse& response) {
        TellConsumed(response);
    }
    void OnEnergyChangedNotification(EnergyChangedNotification& notification);

protected:
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<EnergyManagerEvent>(type);
    }

private:
    bool IsFull() const { return mCurrentEnergy->energy >= mCurrentEnergy->maximumEnergy; }
    void CatchUp();
    void RestartCountdown();
    void OnCountdownEnd();
    void TellConsumed(const common::AbstractResponse& response);

    std::shared_ptr<EnergyManagerDalMobile> mDal;
    const EnergyConfiguration mConfiguration;
    std::shared_ptr<core::Energy> mCurrentEnergy;
    bool mIsAsking = false;     // a request for the energy is under way
    bool mHasCaughtUp = false;  // time gives points only once this is true
    double mCountdownEnd = 0;   // in milliseconds since the program's start
    platform::MainLoop::DelayId mCountdown = 0;
};

}  // namespace driftpeak::project
