/*
 * Changes the main screen and keeps the map of open panels; both are made from the same table. A
 * change goes through several calls: ChangeModule stores the request in mNext, OnFrame closes the
 * old screen, OnMainModuleClosed creates the new one, and OnFrame calls its Init. Panels don't
 * wait for a frame: OpenSubModule creates and starts them at once. Back gives the key to the
 * topmost module, unless a blocker lies above it.
 */
#include "mobile/module/GlintModuleManager.hpp"

#include <algorithm>
#include <ranges>

#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/device/MobileUtils.hpp"
#include "platform/base/CallSafely.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "utils/blocker/Blocker.hpp"

namespace mobile {

using Event = GlintModuleManagerEvent;
using platform::DisplayEvent;
using tovra::Log;

namespace {

std::string NameOf(driftpeak::project::EGlintModuleDefinition definition) {
    return std::string(common::GetById(definition)->enumName);
}

// A screen that can't use its data is opened as if there were none.
void GiveData(GlintModule& module, const driftpeak::project::ModuleData& data) {
    platform::CallSafely("GlintModuleManager", [&] { module.SetData(data); });
}

}  // namespace

bool GlintModuleManager::HasModule(EGlintModuleDefinition definition) const {
    return std::ranges::find(mTable, definition, &ModuleRow::definition) != mTable.end();
}

void GlintModuleManager::ChangeModule(EGlintModuleDefinition definition, ModuleData data) {
    // Unknown modules must be stopped here, as CreateMainModule uses the result of Create without
    // looking for null.
    if (!HasModule(definition))
        return Log::Report("GlintModuleManagerImpl/ChangeModule",
                           "There is no module :: " + NameOf(definition), Log::ERROR);
    Log::Report("GlintModuleManagerImpl/ChangeModule", "Changing main module to :: " + NameOf(definition),
                Log::INFO);
    Tell(Event::MAIN_MODULE_CHANGE_START, definition);
    if (!mMainModule) return CreateMainModule({definition, std::move(data)});
    mPreviousDefinition = mMainDefinition;
    // The old screen stays until the next frame, so the caller, which may be that screen itself,
    // can finish first.
    mNext = {definition, std::move(data)};
    SaveGame();
    AwaitFrame();
}

void GlintModuleManager::SaveGame() {
    using driftpeak::project::VEXMData;
    using driftpeak::project::VEXMDataEvent;
    VEXMData::Store().AwaitEvent({VEXMDataEvent::SAVE_COMPLETE, VEXMDataEvent::SAVE_FAILED},
                                 {this, [](platform::Event& event) {
                                      Log::Report("GlintModuleManagerImpl/OnSaveResult",
                                                  "Save result :: " + std::string(event.Type().Text()),
                                                  Log::INFO);
                                  }});
    VEXMData::Save();
}

void GlintModuleManager::ChangeToPreviousModule() {
    // ChangeModule makes the screen that is left the previous one, so repeated calls alternate:
    // from B back to A, then to B again.
    if (mPreviousDefinition) return LeaveFor(*mPreviousDefinition);
    Log::Report("GlintModuleManagerImpl/ChangeToPreviousModule", "No previous main module was found.",
                Log::WARNING);
}

void GlintModuleManager::LeaveFor(EGlintModuleDefinition definition, ModuleData data) {
    // Loops over a copy, as a panel that closes can take itself out of mSubModules meanwhile. For
    // an unknown module the panels stay open, and ChangeModule logs the mistake.
    if (HasModule(definition))
        for (const auto& panel : std::map(mSubModules) | std::views::values) panel->CloseModule();
    ChangeModule(definition, std::move(data));
}

bool GlintModuleManager::Back() {
    const auto& layers = LayerElementManager::GetInstance();
    // Goes from the top down, as later layers and later children lie above earlier ones. Three
    // layers are visited as 2, 1, 0, and with none the loop doesn't start.
    for (std::size_t i = layers.NumChildren(); i-- > 0;) {
        const auto& layer = dynamic_cast<const Element&>(*layers.GetChildAt(i));
        for (std::size_t j = layer.Visible() ? layer.NumChildren() : 0; j-- > 0;) {
            const platform::DisplayPointer shown = layer.GetChildAt(j);
            // A blocker keeps touches from what lies below it, so it also keeps the Back key from that.
            if (dynamic_cast<const utils::Blocker*>(shown.get())) return true;
            const auto module = std::dynamic_pointer_cast<GlintModule>(shown);
            if (!module) continue;
            // A module that isn't ready uses up the key without acting on it, so the key doesn't
            // reach a screen below.
            if (module->IsReady()) module->Back();
            return true;
        }
    }
    return false;
}

std::shared_ptr<GlintModule> GlintModuleManager::Create(EGlintModuleDefinition definition) const {
    const auto row = std::ranges::find(mTable, definition, &ModuleRow::definition);
    if (row == mTable.end()) {
        Log::Report("GlintModuleManagerImpl/Create", "There is no module :: " + NameOf(definition),
                    Log::ERROR);
        return nullptr;
    }
    const auto module = row->create();
    module->SetName(NameOf(definition));
    return LayerElementManager::GetLayer(module->Layer()).AddChild(module);
}

void GlintModuleManager::CreateMainModule(const Request& request) {
    mMainDefinition = request.definition;
    mMainModule = Create(request.definition);
    // A screen that is about to close again, as another one was asked for, must not be uncovered.
    const auto onReady = [this] {
        if (!mNext) Tell(Event::MAIN_MODULE_CHANGE_DONE, *mMainDefinition);
    };
    // Listens before Init, as a module that waits for nothing becomes ready within that call.
    mMainModule->AwaitEvent({GlintModuleEvent::MODULE_READY}, {this, onReady});
    GiveData(*mMainModule, request.data);
    // Leaves Init to OnFrame. If the old screen closed within OnFrame, Init still follows in the
    // same frame, and the frame awaited here finds nothing left to do unless another change was
    // asked for.
    mIsInitDue = true;
    AwaitFrame();
}

void GlintModuleManager::AwaitFrame() {
    LayerElementManager::GetInstance().AwaitEvent({DisplayEvent::ENTER_FRAME},
                                                  {this, &GlintModuleManager::OnFrame});
}

void GlintModuleManager::OnFrame() {
    if (mNext) {
        // The copy keeps the screen alive while it closes: OnMainModuleClosed can run within
        // CloseModule, and it clears mMainModule.
        const auto closing = mMainModule;
        closing->AwaitEvent({GlintModuleEvent::MODULE_CLOSED},
                            {this, &GlintModuleManager::OnMainModuleClosed});
        closing->CloseModule();
    }
    // This may be the screen that was just made in place of the closed one.
    if (std::exchange(mIsInitDue, false) && mMainModule) mMainModule->Init();
}

void GlintModuleManager::OnMainModuleClosed() {
    // The old screen goes before the new one is made, so that the memory needn't hold both.
    std::exchange(mMainModule, nullptr)->Discard();
    ForceGarbageCollector();
    // mNext is emptied before the new screen exists, as OnFrame would otherwise close that one as
    // well, and its readiness wouldn't be told.
    CreateMainModule(*std::exchange(mNext, {}));
}

void GlintModuleManager::OpenSubModule(EGlintModuleDefinition definition, ModuleData data) {
    Tell(Event::SUB_MODULE_CHANGE_START, definition);
    if (mSubModules.contains(definition)) {
        Log::Report("GlintModuleManagerImpl/OpenSubModule",
                    "Sub module is already opened :: " + NameOf(definition), Log::ERROR);
        return Tell(Event::SUB_MODULE_CHANGE_DONE, definition);
    }
    const auto module = Create(definition);
    // Whoever waits for the panel must go on without it.
    if (!module) return Tell(Event::SUB_MODULE_CHANGE_DONE, definition);
    // Entered before Init, as the panel may close within that call, and the MODULE_CLOSED listener
    // takes it from the map.
    mSubModules[definition] = module;
    module->AwaitEvent({GlintModuleEvent::MODULE_READY},
                       {this, [=, this] { Tell(Event::SUB_MODULE_CHANGE_DONE, definition); }});
    module->AwaitEvent({GlintModuleEvent::MODULE_CLOSED}, {this, [=, this] {
                                                               const auto closed =
                                                                   mSubModules.extract(definition).mapped();
                                                               // The panel is already out of the map here, so
                                                               // whoever hears SUB_MODULE_CLOSED can open the same
                                                               // one again.
                                                               closed->Discard();
                                                               Tell(Event::SUB_MODULE_CLOSED, definition);
                                                           }});
    GiveData(*module, data);
    module->Init();
}

void GlintModuleManager::CloseSubModule(EGlintModuleDefinition definition) {
    const auto found = mSubModules.find(definition);
    if (found == mSubModules.end())
        return Log::Report("GlintModuleManagerImpl/CloseSubModule",
                           "Module already closed :: " + NameOf(definition), Log::ERROR);
    // Keeps the panel alive, as its entry in the map goes away when it tells that it is closed.
    const auto module = found->second;
    module->CloseModule();
}

std::shared_ptr<GlintModule> GlintModuleManager::GetSubModule(EGlintModuleDefinition definition) const {
    // A panel is in the map even before its Init, so it is also found while it isn't ready yet.
    const auto found = mSubModules.find(definition);
    if (found != mSubModules.end()) return found->second;
    Log::Report("GlintModuleManagerImpl/GetSubModule", "Module isn't opened :: " + NameOf(definition),
                Log::ERROR);
    return nullptr;
}

void GlintModuleManager::Tell(platform::EventType type, EGlintModuleDefinition definition) {
    DispatchEvent(Event(type, definition));
}

}  // namespace mobile
