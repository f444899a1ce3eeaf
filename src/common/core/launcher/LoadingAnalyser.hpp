// Listens to every phase of the start-up, and reports how it goes.
#pragma once

#include <string>

#include "platform/event/EventDispatcher.hpp"

namespace common {

enum class ELoadingType { PRELAUNCHER, ENGINE, PROJECT, FACEBOOK_CONNECTION };

class LoadingAnalyserEvent : public platform::Event {
public:
    static constexpr platform::EventType STEP_COMPLETED =
        "com.ziruvurizor.common.core.launcher.analyser.LoadingAnalyserEvent::STEP_COMPLETED";
    static constexpr platform::EventType STEP_ERROR =
        "com.ziruvurizor.common.core.launcher.analyser.LoadingAnalyserEvent::STEP_ERROR";
    static constexpr platform::EventType LOADING_TYPE_COMPLETED =
        "com.ziruvurizor.common.core.launcher.analyser.LoadingAnalyserEvent::LOADING_TYPE_COMPLETED";

    LoadingAnalyserEvent(platform::EventType type, ELoadingType loadingType, int step,
                         std::string description)
        : Event(type), mLoadingType(loadingType), mStep(step), mDescription(std::move(description)) {}

    ELoadingType LoadingType() const { return mLoadingType; }
    int Step() const { return mStep; }
    const std::string& Description() const { return mDescription; }

private:
    ELoadingType mLoadingType;
    int mStep;
    std::string mDescription;
};

class LoadingAnalyser : public platform::EventDispatcher {
public:
    static LoadingAnalyser& GetInstance();

    void StepCompleted(ELoadingType loadingType, int step, const std::string& description) {
        DispatchEvent(
            LoadingAnalyserEvent(LoadingAnalyserEvent::STEP_COMPLETED, loadingType, step, description));
    }
    void StepError(ELoadingType loadingType, int step, const std::string& description) {
        DispatchEvent(LoadingAnalyserEvent(LoadingAnalyserEvent::STEP_ERROR, loadingType, step, description));
    }
    void LoadingTypeCompleted(ELoadingType loadingType) {
        DispatchEvent(LoadingAnalyserEvent(LoadingAnalyserEvent::LOADING_TYPE_COMPLETED, loadingType, 0, ""));
    }
};

}  // namespace common
