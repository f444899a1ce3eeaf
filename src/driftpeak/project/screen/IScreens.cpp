/*
 * Holds the one pointer to the screens in force. It starts at an object whose methods do nothing,
 * so `Current` can return a reference without a null check. Scopes swap the pointer and restore
 * it, so nested ones must end in reverse order.
 */
#include "driftpeak/project/screen/IScreens.hpp"

#include <utility>

namespace driftpeak::project {

namespace {

class NoScreens : public IScreens {
public:
    bool HasModule(EGlintModuleDefinition) const override { return false; }
    void LeaveFor(EGlintModuleDefinition, ModuleData) override {}
    void ChangeToPreviousModule() override {}
    void ChangeModule(EGlintModuleDefinition, ModuleData) override {}
    void OpenSubModule(EGlintModuleDefinition, ModuleData) override {}
    void CloseSubModule(EGlintModuleDefinition) override {}
    std::optional<EGlintModuleDefinition> MainModule() const override { return {}; }
    bool Back() override { return false; }
    void TellDisconnection() override {}
    // The handler is dropped uncalled, so an opener must not count on an answer.
    std::int32_t ShowPopup(std::shared_ptr<PopupData>, PopupAnswerHandler, bool) override { return 0; }
    void DismissPopup(std::int32_t) override {}
    void ClosePopup(std::int32_t) override {}
    void CloseAllPopups() override {}
    void ClearPopupQueue() override {}
    std::vector<OpenPopup> OpenPopups() const override { return {}; }
};

NoScreens sNone;
IScreens* sCurrent = &sNone;

}  // namespace

IScreens& IScreens::Current() { return *sCurrent; }

// The exchange stores the new pointer and returns the old one in one step.
ScreensScope::ScreensScope(IScreens& screens) : mPrevious(std::exchange(sCurrent, &screens)) {}
ScreensScope::~ScreensScope() { sCurrent = mPrevious; }

}  // namespace driftpeak::project
