// What a build may plug into `LoadingAnalyser`, to send on how the start-up goes. This one has none.
#pragma once

#include <memory>
#include <string>

namespace tovra {
class ILoader;
}

namespace common {

enum class ELoadingType { PRELAUNCHER, ENGINE, PROJECT, FACEBOOK_CONNECTION };

class ILoadingErrorAnalyser {
public:
    virtual ~ILoadingErrorAnalyser() = default;
    virtual void StepError(ELoadingType loadingType, int step, const std::string& description) = 0;
    // Names the very thing that went wrong.
    virtual void PreciseError(const std::string& tag) = 0;
    virtual void StepCompleted(ELoadingType loadingType, int step, const std::string& description) = 0;
    virtual void LoadingTypeCompleted(ELoadingType loadingType) = 0;
    // What the game loads its files with.
    virtual void SetLoader(const std::shared_ptr<tovra::ILoader>& loader) = 0;
};

}  // namespace common
