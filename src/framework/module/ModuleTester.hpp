// A panel for developers: lists modules, and opens the one that is tapped. The bar at its top moves it.
//
//     const auto tester = Make<ModuleTester>(manager);
//     for (const EModuleDefinition* definition : EModuleDefinition::GetDefinitionList())
//         tester->RegisterModule(*definition);
//
// It lies in a layer of its own, and ends with its button "X".
#pragma once

#include "framework/module/ModuleManager.hpp"
#include "platform/display/Quad.hpp"

namespace framework {

class ModuleTester : public platform::DisplayContainer {
public:
    explicit ModuleTester(ModuleManager& manager) : mManager(manager.weak_from_this()) {}

    void RegisterModule(const EModuleDefinition& definition);

protected:
    void OnCreated() override;

private:
    const std::weak_ptr<platform::Object> mManager;
    std::shared_ptr<platform::Quad> mBody;
    std::shared_ptr<platform::Quad> mBar;
    int mCount = 0;
};

}  // namespace framework
