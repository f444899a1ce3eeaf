/*
 * Sends each start-up report first to the plugged-in analyser, if there is one, and then to the
 * event listeners; precise error tags go to the analyser alone. Analyser and loader may be set in
 * either order, as each setter hands the loader over once both are known.
 */
#include "common/core/launcher/LoadingAnalyser.hpp"

#include <utility>

namespace common {

LoadingAnalyser& LoadingAnalyser::GetInstance() {
    static LoadingAnalyser instance;
    return instance;
}

void LoadingAnalyser::SetLoadingErrorAnalyser(std::shared_ptr<ILoadingErrorAnalyser> analyser) {
    mErrorAnalyser = std::move(analyser);
    // The lock gives null if no loader was set or if it has already ended; the analyser is then
    // told nothing.
    const auto loader = mLoader.lock();
    if (mErrorAnalyser && loader) mErrorAnalyser->SetLoader(loader);
}

void LoadingAnalyser::SetLoader(const std::shared_ptr<tovra::ILoader>& loader) {
    mLoader = loader;
    if (mErrorAnalyser) mErrorAnalyser->SetLoader(loader);
}

void LoadingAnalyser::StepCompleted(ELoadingType loadingType, int step, const std::string& description) {
    if (mErrorAnalyser) mErrorAnalyser->StepCompleted(loadingType, step, description);
    DispatchEvent(LoadingAnalyserEvent(LoadingAnalyserEvent::STEP_COMPLETED, loadingType, step, description));
}

void LoadingAnalyser::StepError(ELoadingType loadingType, int step, const std::string& description) {
    if (mErrorAnalyser) mErrorAnalyser->StepError(loadingType, step, description);
    DispatchEvent(LoadingAnalyserEvent(LoadingAnalyserEvent::STEP_ERROR, loadingType, step, description));
}

void LoadingAnalyser::LoadingTypeCompleted(ELoadingType loadingType) {
    if (mErrorAnalyser) mErrorAnalyser->LoadingTypeCompleted(loadingType);
    // This report belongs to no single step, so the event carries step 0 and an empty description.
    DispatchEvent(LoadingAnalyserEvent(LoadingAnalyserEvent::LOADING_TYPE_COMPLETED, loadingType, 0, ""));
}

void LoadingAnalyser::PreciseError(const std::string& tag) {
    if (mErrorAnalyser) mErrorAnalyser->PreciseError(tag);
}

}  // namespace common
