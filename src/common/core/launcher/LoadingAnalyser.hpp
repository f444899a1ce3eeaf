// Listens to every phase of the start-up, and reports how it goes.
#pragma once

#include <memory>
#include <string>

#include "common/core/launcher/ILoadingErrorAnalyser.hpp"
#include "platform/event/EventDispatcher.hpp"

namespace common {

// Carries one report to the listeners. Step and description have a meaning only for the two step
// events, as `LoadingAnalyser` fills them with 0 and an empty text for `LOADING_TYPE_COMPLETED`.
class LoadingAnalyserEvent : public platform::Event {
public:
    static constexpr platform::EventType STEP_COMPLETED =
        "com.ziruvurizor.common.core.launcher.analyser.LoadingAnalyserEvent::STEP_COMPLETED";
    static constexpr platform::EventType STEP_ERROR =
        "com.ziruvurizor.common.core.launcher.analyser.LoadingAnalyserEvent::STEP_ERROR";
    static constexpr platform::EventType LOADING_TYPE_COMPLETED =
        "com.ziruvurizor.common.core.launcher.analyser.LoadingAnalyserEvent::LOADING_TYPE_COMPLETED";

    // The description is taken by value and moved in, so the event owns its text and doesn't
    // depend on the sender's string.
    LoadingAnalyserEvent(platform::EventType type, ELoadingType loadingType, int step,
                         std::string description)
        : Event(type), mLoadingType(loadingType), mStep(step), mDescription(std::move(description)) {}

    ELoadingType LoadingType() const { return mLoadingType; }
    int Step() const { return mStep; }
    // The reference lives only as long as the event, so a listener that wants to keep the text
    // must copy it.
    const std::string& Description() const { return mDescription; }

private:
    ELoadingType mLoadingType;
    int mStep;
    std::string mDescription;
};

class LoadingAnalyser : public platform::EventDispatcher {
public:
    static LoadingAnalyser& GetInstance();

    // Replaces the analyser set before. Null takes it away, and reports then reach the event
    // listeners only.
    void SetLoadingErrorAnalyser(std::shared_ptr<ILoadingErrorAnalyser> analyser);
    // Only a weak reference is kept, so somebody else must own the loader.
    void SetLoader(const std::shared_ptr<tovra::ILoader>& loader);

    void StepCompleted(ELoadingType loadingType, int step, const std::string& description);
    void StepError(ELoadingType loadingType, int step, const std::string& description);
    void LoadingTypeCompleted(ELoadingType loadingType);
    // Passes a tag on to `ILoadingErrorAnalyser`, if there is one: it says exactly what went wrong.
    void PreciseError(const std::string& tag);

private:
    std::shared_ptr<ILoadingErrorAnalyser> mErrorAnalyser;
    std::weak_ptr<tovra::ILoader> mLoader;  // it ends with the engine
};

}  // namespace common
