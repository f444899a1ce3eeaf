// Shows one screen at a time, and panels over it: at most one of each kind.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <span>

#include "mobile/module/GlintModule.hpp"

namespace mobile {

class GlintModuleManagerEvent : public platform::Event {
public:
    using EGlintModuleDefinition = driftpeak::project::EGlintModuleDefinition;

    // A new screen was asked for (START), and is ready to be used (DONE).
    static constexpr platform::EventType MAIN_MODULE_CHANGE_START = "main_module_change_start";
    static constexpr platform::EventType MAIN_MODULE_CHANGE_DONE = "main_module_change_done";
    // A panel was asked for (START), and is ready to be used (DONE). If it was open already, both are told at
    // once.
    static constexpr platform::EventType SUB_MODULE_CHANGE_START = "sub_module_change_start";
    static constexpr platform::EventType SUB_MODULE_CHANGE_DONE = "sub_module_change_done";
    static constexpr platform::EventType SUB_MODULE_CLOSED = "sub_module_closed";

    GlintModuleManagerEvent(platform::EventType type, EGlintModuleDefinition definition)
        : Event(type), mDefinition(definition) {}

    EGlintModuleDefinition Definition() const { return mDefinition; }

private:
    EGlintModuleDefinition mDefinition;
};

// A row of the table of screens.
struct ModuleRow {
    driftpeak::project::EGlintModuleDefinition definition;
    std::shared_ptr<GlintModule> (*create)();
};
template <class Module>
std::shared_ptr<GlintModule> CreateModule() {
    return platform::Make<Module>();
}

class GlintModuleManager : public platform::EventDispatcher, public OneInstance<GlintModuleManager> {
public:
    using EGlintModuleDefinition = driftpeak::project::EGlintModuleDefinition;
    using ModuleData = driftpeak::project::ModuleData;

    explicit GlintModuleManager(std::span<const ModuleRow> table) : mTable(table) {}

    // The game has such a screen or panel.
    bool HasModule(EGlintModuleDefinition definition) const;
    // Saves the game, and opens another screen in place of the open one, with the next frame. If it is called
    // again before that, the last call counts.
    void ChangeModule(EGlintModuleDefinition definition, ModuleData data = {});
    // These three do what `IScreens` says.
    void LeaveFor(EGlintModuleDefinition definition, ModuleData data = {});
    void ChangeToPreviousModule();
    bool Back();
    // Null between two screens.
    const std::shared_ptr<GlintModule>& CurrentMainModule() const { return mMainModule; }
    std::optional<EGlintModuleDefinition> MainModuleDefinition() const { return mMainDefinition; }
    std::optional<EGlintModuleDefinition> PreviousMainModuleDefinition() const { return mPreviousDefinition; }

    // Panels stay open when the screen changes: whoever opened one closes it.
    void OpenSubModule(EGlintModuleDefinition definition, ModuleData data = {});
    void CloseSubModule(EGlintModuleDefinition definition);
    // The open panels.
    const auto& OpenedSubModuleDefinitionList() const { return mSubModules; }
    // Null, and logged, when it isn't open.
    std::shared_ptr<GlintModule> GetSubModule(EGlintModuleDefinition definition) const;

private:
    struct Request {
        EGlintModuleDefinition definition;
        ModuleData data;
    };

    // Makes a screen or panel, and adds it to its layer. Null, with a log line, if the table has no row for
    // it.
    std::shared_ptr<GlintModule> Create(EGlintModuleDefinition definition) const;
    void SaveGame();
    void CreateMainModule(const Request& request);
    void AwaitFrame();
    void OnFrame();
    void OnMainModuleClosed();
    void Tell(platform::EventType type, EGlintModuleDefinition definition);

    const std::span<const ModuleRow> mTable;
    std::shared_ptr<GlintModule> mMainModule;
    std::optional<EGlintModuleDefinition> mMainDefinition;
    std::optional<EGlintModuleDefinition> mPreviousDefinition;
    std::optional<Request> mNext;
    bool mIsInitDue = false;
    std::map<EGlintModuleDefinition, std::shared_ptr<GlintModule>> mSubModules;
};

}  // namespace mobile
