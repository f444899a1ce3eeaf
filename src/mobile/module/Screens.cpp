/*
 * Passes calls on to one of two managers: screens and panels go to `mModules`, popups to
 * `mPopups`. Little is decided here. `Back` sets an order between the two managers,
 * `TellDisconnection` copes with there being no screen, and the destructor takes down what is
 * still shown.
 */
#include "mobile/module/Screens.hpp"

namespace mobile {

using driftpeak::project::EGlintModuleDefinition;
using driftpeak::project::ModuleData;
using driftpeak::project::PopupAnswerHandler;
using driftpeak::project::PopupData;

Screens::Screens(std::span<const ModuleRow> modules, std::span<const PopupRow> popups)
    : mModules(platform::Make<GlintModuleManager>(modules)),
      mPopups(platform::Make<driftpeak::popup::PopupManager>(popups)) {}

Screens::~Screens() {
    // The body runs before any member is destroyed, so all managers still exist here. The queue is
    // emptied before the open popups are closed, so that none is left waiting when they go. The
    // layers are discarded last, after the popups are closed.
    mPopups->ClearPopupQueue();
    mPopups->CloseAllPopups();
    mLayers->Discard();
}

bool Screens::HasModule(EGlintModuleDefinition definition) const { return mModules->HasModule(definition); }
void Screens::LeaveFor(EGlintModuleDefinition definition, ModuleData data) {
    mModules->LeaveFor(definition, std::move(data));
}
void Screens::ChangeToPreviousModule() { mModules->ChangeToPreviousModule(); }
void Screens::ChangeModule(EGlintModuleDefinition definition, ModuleData data) {
    mModules->ChangeModule(definition, std::move(data));
}
void Screens::OpenSubModule(EGlintModuleDefinition definition, ModuleData data) {
    mModules->OpenSubModule(definition, std::move(data));
}
void Screens::CloseSubModule(EGlintModuleDefinition definition) { mModules->CloseSubModule(definition); }
std::optional<EGlintModuleDefinition> Screens::MainModule() const { return mModules->MainModuleDefinition(); }

// Popups come first: the screen is asked only if `mPopups` returns false. The result is false when
// neither made use of the call.
bool Screens::Back() { return mPopups->Back() || mModules->Back(); }

void Screens::TellDisconnection() {
    // Between two screens the pointer is null, and nobody is told. `module` is a copy of the
    // shared pointer, so the screen outlives the call even if it is replaced meanwhile.
    if (const auto module = mModules->CurrentMainModule()) module->OnDisconnectionEvent();
}

std::int32_t Screens::ShowPopup(std::shared_ptr<PopupData> data, PopupAnswerHandler onClosed,
                                bool queueIfBusy) {
    return mPopups->Show(std::move(data), std::move(onClosed), queueIfBusy);
}
void Screens::DismissPopup(std::int32_t id) { mPopups->DismissPopup(id); }
void Screens::ClosePopup(std::int32_t id) { mPopups->ClosePopup(id); }
void Screens::CloseAllPopups() { mPopups->CloseAllPopups(); }
void Screens::ClearPopupQueue() { mPopups->ClearPopupQueue(); }
std::vector<Screens::OpenPopup> Screens::OpenPopups() const { return mPopups->OpenPopups(); }

}  // namespace mobile
