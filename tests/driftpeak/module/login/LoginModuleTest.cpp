#include "driftpeak/module/login/LoginModule.hpp"

#include <gmock/gmock.h>

#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/project/input/InputManager.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "mobile/module/Screens.hpp"
#include "support/RegistryScope.hpp"
#include "support/Screen.hpp"

namespace driftpeak::screen {
namespace {

using project::EGlintModuleDefinition;
using project::IScreens;

class MapModule : public mobile::GlintModule {
public:
    MapModule() : GlintModule("map") {}

private:
    void CreateContent() override {}
};

class LoginModuleTest : public testing::Test {
protected:
    LoginModuleTest() { project::InputManager::GetInstance().Listen(*runtime.stage); }
    void SetUp() override {
        IScreens::Current().ChangeModule(EGlintModuleDefinition::LOGIN);
        ASSERT_TRUE(runtime.RunUntil([this] { return runtime.stage->HitTest({380, 626}) != nullptr; }));
    }
    void PressBack() { runtime.stage->OnKey(platform::KeyEvent::KEY_UP, SDLK_ESCAPE); }

    const std::vector<mobile::ModuleRow> modules = {
        {EGlintModuleDefinition::LOGIN, mobile::CreateModule<LoginModule>},
        {EGlintModuleDefinition::MAP, mobile::CreateModule<MapModule>},
    };
    test::TestRuntime runtime;
    test::RegistryScope registry;
    test::Screen screen{runtime};
    mobile::Screens screens{modules, PopupTable()};
};

TEST_F(LoginModuleTest, LeadsToTheMapByTaps) {
    screen.TakePicture("login-entry");
    screen.Tap({690, 626});
    screen.Step(2100);
    screen.TakePicture("login-menu");
}

TEST_F(LoginModuleTest, AsksBeforeTheGameIsLeft) {
    PressBack();
    EXPECT_EQ(IScreens::Current().OpenPopups().size(), 1u);
    PressBack();
    EXPECT_EQ(IScreens::Current().OpenPopups().size(), 0u);
}

}  // namespace
}  // namespace driftpeak::screen
