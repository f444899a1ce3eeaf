// A small game of two modules and a widget, and what becomes of it when they fail.
#include "framework/module/ModuleManager.hpp"

#include <gmock/gmock.h>

#include <map>
#include <string>
#include <vector>

#include "common/core/client/GameLoop.hpp"
#include "common/core/client/UpdateManager.hpp"
#include "common/core/localization/ILocalizerManager.hpp"
#include "common/core/localization/LocalizerManagerEvent.hpp"
#include "driftpeak/core/reporting/ReportingManager.hpp"
#include "framework/module/ModuleTester.hpp"
#include "platform/display/Quad.hpp"
#include "platform/text/TextField.hpp"
#include "support/Movie.hpp"
#include "support/RegistryScope.hpp"
#include "support/Screen.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/net/Loader.hpp"
#include "tovraToolKit/ui/LayerManager.hpp"

namespace framework {
namespace {

using common::ManagerA;
using platform::Make;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// The colours are written as 0xRRGGBB. The tests tell from them what lies on top at a point of the
// stage.
constexpr platform::Color SKY = 0xA9D6E8, GRASS = 0x6FA35A, STONE = 0x3C3A48, WOOD = 0x8A5A33,
                          LIGHT = 0xFFD97A;

// The casts keep the lowest byte after each shift, so WOOD is split into 0x8A, 0x5A and 0x33.
// SDL_MapRGB makes the pixel opaque if the format has an alpha channel.
void Fill(SDL_Surface& picture, SDL_Rect area, platform::Color color) {
    SDL_FillRect(&picture, &area,
                 SDL_MapRGB(picture.format, static_cast<Uint8>(color >> 16), static_cast<Uint8>(color >> 8),
                            static_cast<Uint8>(color)));
}

// Doors that close over the whole stage, stay shut, and open again.
void WriteDoors(const test::TestRuntime& runtime) {
    // The frames are painted at an eighth of the stage's size, 128 pixels for 1024, and enlarged
    // by the scale that WriteMovie gets below.
    constexpr int WIDTH = 128, HEIGHT = 96, STEPS = 8;
    std::vector<test::PaintedFrame> frames;
    const auto add = [&](const std::string& name, int part) {
        platform::Pixels picture = platform::MakePixels(WIDTH, HEIGHT);
        // A door is 8 pixels wide for each step: 24 at part 3 and 64, half of the picture, at part
        // 8. At part 0 nothing is painted and the frame stays empty.
        const int wide = WIDTH / 2 * part / STEPS;
        for (const int x : {0, WIDTH - wide}) {
            Fill(*picture, {x, 0, wide, HEIGHT}, STONE);
            // A plank is 7 pixels wide, so a line of stone shows after each one. The doors grow by
            // whole planks here; std::min matters only if WIDTH or STEPS change so that a plank is
            // cut.
            for (int plank = 0; plank < wide; plank += 8)
                Fill(*picture, {x + plank, 0, std::min(7, wide - plank), HEIGHT}, WOOD);
        }
        frames.push_back({name, std::move(picture)});
    };
    // The names begin with the clip names that MakeDoors passes on, so both places have to change
    // together. Closing and opening have nine frames each, from part 0 to 8 and back.
    for (int i = 0; i <= STEPS; ++i) add("close" + std::to_string(i), i);
    add("shut", STEPS);
    for (int i = 0; i <= STEPS; ++i) add("open" + std::to_string(i), STEPS - i);
    WriteMovie(runtime, "doors.qmv", frames, {}, WIDTH / 1024.0);
}

struct SampleModule : AbstractModule {
    using AbstractModule::AbstractModule;

protected:
    // The field is 600 wide, so an x of 212 puts it in the middle of the stage: (1024 - 600) / 2.
    void AddText(const std::string& text, double x, double y, double size) {
        const auto field = AddChild(Make<platform::TextField>(
            600, size * 1.5, text, platform::TextFormat{.size = size, .color = platform::WHITE}));
        field->SetPosition(x, y);
    }
};

class YardModule : public SampleModule {
public:
    YardModule()
        : SampleModule({.resourcePath = "yard.qmv",
                        .stringSection = "yard",
                        .configSection = "yard",
                        .reportingName = "reporting"}) {}
    // The data must hold a std::string, or std::any_cast throws. A string literal would arrive as
    // a const char*, so callers have to wrap it.
    void SetData(const std::any& data) override { mVisitor = std::any_cast<std::string>(data); }

private:
    // The last call hands on to the next step of the module's start. Content that is added after
    // it could come too late for the first picture.
    void CreateContent() override {
        AddChild(Make<platform::Quad>(1024, 500, SKY));
        AddChild(Make<platform::Quad>(1024, 268, GRASS))->SetY(500);
        // The tree's pivot is given as half its picture's width and its full height, so the trees
        // stand with their feet at y = 560, on the grass that begins at 500.
        for (const double x : {180, 420, 800}) AddChild(Library().GetSymbol("tree"))->SetPosition(x, 560);
        AddText("Welcome, " + mVisitor, 212, 80, 60);
        ProcessNextStep();
    }
    std::string mVisitor = "stranger";
};

struct CellarModule : SampleModule {
    void CreateContent() override {
        // The stone fills the whole stage, so the test can tell the open cellar from the wooden
        // doors by a single pixel.
        AddChild(Make<platform::Quad>(1024, 768, STONE));
        AddText("The cellar", 212, 80, 60);
        ProcessNextStep();
    }
};

// A module whose movie is missing.
struct BrokenModule : AbstractModule {
    BrokenModule() : AbstractModule({.resourcePath = "none.qmv"}) {}
};

struct SunWidget : SampleModule {
    void CreateContent() override {
        AddChild(Make<platform::Quad>(120, 120, LIGHT))->SetPosition(860, 40);
        ProcessNextStep();
    }
};

// The two numbers come back as keys in Reports::times, the loading time under 71 and the time on
// display under 72.
const EModuleDefinition YARD("Yard", "yard.qmv", "sample::YardModule",
                             ReportingSetting{.moduleLoading = 71, .moduleDisplay = 72});
const EModuleDefinition CELLAR("Cellar", "cellar.qmv", "sample::CellarModule");
const EModuleDefinition BROKEN("Broken", "broken.qmv", "sample::BrokenModule");
// The two failures differ. The class of BROKEN is registered, but its movie is never written; the
// class of MISSING isn't registered at all.
const EModuleDefinition MISSING("Missing", "missing.qmv", "sample::MissingModule");
const EModuleDefinition SUN("Sun", "sun.qmv", "sample::SunWidget");

class ModuleManagerTest : public testing::Test {
protected:
    ModuleManagerTest() {
        // The loader and both managers are in place, and the modules' classes are known, before
        // Init and Activate are called.
        ManagerA::LoaderManager.Set(Make<tovra::Loader>());
        WriteDoors(runtime);
        platform::Pixels tree = platform::MakePixels(60, 120);
        Fill(*tree, {0, 0, 60, 70}, 0x3F7A45);
        Fill(*tree, {24, 70, 12, 50}, WOOD);
        std::vector<test::PaintedFrame> yard;
        yard.push_back({"tree", std::move(tree)});
        WriteMovie(runtime, "yard.qmv", yard, "<Clip name='tree' pivotX='30' pivotY='120'/>", 0.5);

        ManagerA::SetManager(TransitionManager::DEFINITION, transitions);
        ManagerA::SetManager(ModuleManager::DEFINITION, modules);
        modules->AddModuleClass("sample::YardModule", CreateModule<YardModule>);
        modules->AddModuleClass("sample::CellarModule", CreateModule<CellarModule>);
        modules->AddModuleClass("sample::BrokenModule", CreateModule<BrokenModule>);
        modules->AddModuleClass("sample::SunWidget", CreateModule<SunWidget>);
        modules->Init();
        modules->Activate();
        transitions->Activate();
        for (const platform::EventType type :
             {ModuleEvent::EVENT_MODULE_READY, ModuleEvent::EVENT_MODULE_CLOSED})
            modules->AddEventListener(type, [this](ModuleEvent& event) {
                // The prefix is cut off, so EVENT_MODULE_CLOSED of the yard is noted as "CLOSED
                // Yard". This needs a definition that can still be found while the module's end is
                // being told.
                events.push_back(
                    std::string(event.Type().Text().substr(std::string_view("EVENT_MODULE_").size())) + " " +
                    modules->GetModuleDefinition(*event.module)->Name());
            });
        loop->Start(60);
    }
    // The update manager is a single instance that outlives the fixture, so it is disposed of
    // here. The body runs before the members are destroyed, while the loop and the modules still
    // exist.
    ~ModuleManagerTest() override { common::UpdateManager::GetInstance().Dispose(); }

    // The path can be replaced to get a transition whose movie doesn't exist.
    std::shared_ptr<Transition> MakeDoors(const std::string& path = "doors.qmv") const {
        return Make<Transition>(path, Transition::Clips{"close", "shut", "open"}, covers);
    }
    // An instance alone isn't enough: a module may be loaded, or even initialized, without being
    // on the stage.
    bool IsShown(const EModuleDefinition& definition) const {
        const auto module = modules->GetModuleInstance(&definition);
        return module && module->GetStage();
    }
    bool Await(const EModuleDefinition& definition) {
        // The clock goes on by one frame with each look, so that loading, starting and transitions
        // get their time.
        return runtime.RunUntil([&] {
            runtime.clock.Advance(test::TestRuntime::FRAME);
            return IsShown(definition);
        });
    }
    // Waits until the transition is over.
    bool AwaitEnd() {
        // Call this only after a change that had a transition, as the current one is used without
        // a check for null.
        return runtime.RunUntil([&] {
            runtime.clock.Advance(test::TestRuntime::FRAME);
            return !transitions->CurrentTransition()->IsPlaying();
        });
    }

    test::TestRuntime runtime;
    test::Screen screen{runtime};
    // The section yard and its entry reporting are the ones that YardModule names as its
    // configSection and reportingName.
    test::RegistryScope registry{
        R"(<config><moduleManager><var name="Yard" value="true"/></moduleManager>
        <yard><var name="reporting" value="true"/></yard></config>)"};
    test::TraceLines trace;
    std::shared_ptr<common::GameLoop> loop = Make<common::GameLoop>(common::UpdateManager::GetInstance());
    std::shared_ptr<TransitionManager> transitions = Make<TransitionManager>();
    std::shared_ptr<ModuleManager> modules = Make<ModuleManager>();
    std::shared_ptr<platform::DisplayContainer> covers = std::static_pointer_cast<platform::DisplayContainer>(
        tovra::LayerManager::GetInstance().GetLayer(tovra::ELayer::TRANSITION).shared_from_this());
    std::vector<std::string> events;
};

TEST_F(ModuleManagerTest, ChangesModulesBehindATransition) {
    const auto doors = MakeDoors();
    modules->ChangeMainModule(&YARD, doors, std::string("Ada"));
    ASSERT_TRUE(Await(YARD));
    // The widget is asked for while the doors may still be moving, so the test waits for the end
    // of the transition as well as for the sun.
    modules->RequestAsWidget(&SUN);
    ASSERT_TRUE(AwaitEnd() && Await(SUN));
    EXPECT_TRUE(screen.Shows("Welcome, Ada"));
    screen.TakePicture("modules_1_yard");

    // From here on, a change that names no transition uses the doors. The first one had to pass
    // them itself.
    transitions->TransitionsList().defaultTransition = doors;
    modules->ChangeMainModule(&CELLAR);
    screen.Step(200);
    screen.TakePicture("modules_2_doors_close");
    modules->ChangeMainModule(&YARD);  // refused: the doors are closing
    EXPECT_THAT(trace.lines, Contains(HasSubstr("Cannot change module to Yard")));
    // The old module stays until the doors are shut, and the refused request must not disturb the
    // change that is under way.
    EXPECT_TRUE(IsShown(YARD));
    ASSERT_TRUE(Await(CELLAR));
    EXPECT_FALSE(IsShown(YARD));
    // A change of the main module closes the open widgets, too.
    EXPECT_FALSE(IsShown(SUN));
    // The doors are still shut. The point lies at 480 / 8 = 60 in the small picture, on the plank
    // from 56 to 62 and not on the line of stone at 63.
    EXPECT_EQ(screen.ColorAt({480, 700}), WOOD);
    ASSERT_TRUE(AwaitEnd());
    screen.TakePicture("modules_3_cellar");
    EXPECT_EQ(screen.ColorAt({480, 700}), STONE);
    // Everything old is closed, the widget before its main module, before the new module is ready.
    EXPECT_THAT(events, ElementsAre("READY Yard", "READY Sun", "CLOSED Sun", "CLOSED Yard", "READY Cellar"));
}

TEST_F(ModuleManagerTest, FallsBackWhenAModuleFails) {
    modules->SetModuleFallbackEnabled(true);
    modules->ChangeMainModule(&CELLAR);
    ASSERT_TRUE(Await(CELLAR));
    for (const EModuleDefinition* const failing : {&BROKEN, &MISSING}) {
        events.clear();
        modules->ChangeMainModule(failing);
        ASSERT_TRUE(runtime.RunUntil([&] {
            runtime.clock.Advance(test::TestRuntime::FRAME);
            // Waiting for the event and not for IsShown matters: the old cellar might still be on
            // the stage, and that would end the wait before the failure. The count of one also
            // catches a cellar that opens twice.
            return std::ranges::count(events, "READY Cellar") == 1;
        })) << failing->Name();
        EXPECT_EQ(modules->MainModuleDefinition(), &CELLAR);
    }
    // If the fallback fails, too, the game's own fallback opens. The two don't take turns for ever.
    modules->SetFallbackModuleDefinition(&YARD);
    // A null definition closes the main module without a successor. The test then waits until the
    // instance is gone, so that the next failure starts from an empty stage.
    modules->ChangeMainModule(nullptr);
    ASSERT_TRUE(runtime.RunUntil([&] {
        runtime.clock.Advance(test::TestRuntime::FRAME);
        return !modules->GetModuleInstance(&CELLAR);
    }));
    modules->ChangeMainModule(&MISSING);
    EXPECT_TRUE(Await(YARD));

    // A widget that fails leaves the main module alone.
    modules->RequestAsWidget(&BROKEN);
    modules->RequestAsWidget(&MISSING);
    // This gives both requests time to fail before the test looks at what is left.
    screen.Step(1000);
    EXPECT_TRUE(IsShown(YARD));
    EXPECT_FALSE(modules->IsModuleOpenedAsWidget(&MISSING));
}

TEST_F(ModuleManagerTest, ChangesWithoutATransitionThatCannotBeHad) {
    // No movie of this name has been written, so the yard has to open without any cover.
    modules->ChangeMainModule(&YARD, MakeDoors("none.qmv"));
    EXPECT_TRUE(Await(YARD));
    // A transition whose clips are missing holds up nobody, either.
    modules->ChangeMainModule(&CELLAR,
                              Make<Transition>("yard.qmv", Transition::Clips{"a", "b", "c"}, covers));
    EXPECT_TRUE(Await(CELLAR) && AwaitEnd());
    // If somebody asks for one module after the other, the last one opens, and nothing of the others stays.
    modules->ChangeMainModule(&YARD, MakeDoors("slow.qmv"));
    // This request is accepted although another one is pending, unlike one that comes while the
    // doors are closing.
    modules->ChangeMainModule(&YARD, MakeDoors());
    EXPECT_TRUE(Await(YARD) && AwaitEnd());
    EXPECT_FALSE(modules->GetModuleInstance(&CELLAR));
}

TEST_F(ModuleManagerTest, RunsWidgetsAndModulesThatStandAlone) {
    // With true as the last argument the widget is loaded and initialized but not put on the
    // stage. It sends no READY either, as the list of events below shows.
    modules->RequestAsWidget(&SUN, {}, true);
    screen.Step(200);
    EXPECT_EQ(modules->GetModuleInstance(&SUN)->State(), EModuleState::MODULE_STATE_INITIALIZED);
    EXPECT_FALSE(IsShown(SUN));
    modules->RequestAsWidget(&CELLAR);
    ASSERT_TRUE(Await(CELLAR));
    modules->RequestAsWidget(&CELLAR);
    EXPECT_THAT(trace.lines, Contains(HasSubstr("has already been requested...")));
    modules->CloseAsWidget(&CELLAR);
    // Closing takes the widget off the stage at once; the test steps on before it looks for the
    // CLOSED event.
    EXPECT_FALSE(IsShown(CELLAR));
    screen.Step(200);
    EXPECT_THAT(events, ElementsAre("READY Cellar", "CLOSED Cellar"));

    const auto tester = Make<ModuleTester>(*modules);
    tester->RegisterModule(YARD);
    tester->RegisterModule(CELLAR);
    // The last child is the label of the module registered last, the cellar. The colour is copied,
    // as the format changes while the pointer is over the label.
    const auto& name = dynamic_cast<platform::TextField&>(*tester->GetChildAt(tester->NumChildren() - 1));
    const platform::Color atRest = name.Format().color;
    runtime.stage->OnHover(name.LocalToGlobal({3, 3}));
    screen.Step(20);
    EXPECT_NE(name.Format().color, atRest);
    runtime.stage->OnHover({10, 700});
    screen.Step(20);
    EXPECT_EQ(name.Format().color, atRest);
    screen.TapOn("Cellar");
    EXPECT_TRUE(Await(CELLAR));
    screen.TakePicture("modules_4_tester");
    screen.Drag({710, 10}, {310, 210});
    // The drag grabs the tester 10 pixels from its left edge and lets go at 310, which leaves the
    // edge at 300.
    EXPECT_EQ(tester->X(), 300);
    screen.TapOn("X");
    EXPECT_FALSE(tester->GetStage());
}

TEST_F(ModuleManagerTest, OpensModulesForThoseWhoHearThatOneHasEnded) {
    EModuleDefinition const* next = nullptr;
    modules->AddEventListener(ModuleEvent::EVENT_MODULE_CLOSED, [&] {
        // The wish is cleared before the change is asked for, so a CLOSED event that follows from
        // it can't ask again.
        if (const auto* const wanted = std::exchange(next, nullptr)) modules->ChangeMainModule(wanted);
    });
    modules->ChangeMainModule(&YARD);
    ASSERT_TRUE(Await(YARD));
    next = &CELLAR;
    // Closing the yard calls the listener, which asks for the next module while the change to none
    // is still being dealt with. The cellar must open all the same.
    modules->ChangeMainModule(nullptr);
    ASSERT_TRUE(Await(CELLAR));
    screen.Step(200);
    EXPECT_THAT(events, ElementsAre("READY Yard", "CLOSED Yard", "READY Cellar"));

    modules->RequestAsWidget(&SUN);
    ASSERT_TRUE(Await(SUN));
    modules->AddEventListener(ModuleEvent::EVENT_MODULE_CLOSED,
                              [&, isFirst = true](platform::Event&) mutable {
                                  // Only the first closing opens the sun again. The second one
                                  // below has to leave no instance behind.
                                  if (std::exchange(isFirst, false)) modules->RequestAsWidget(&SUN);
                              });
    modules->CloseAsWidget(&SUN);
    ASSERT_TRUE(Await(SUN));
    modules->CloseAsWidget(&SUN);
    screen.Step(200);
    EXPECT_FALSE(modules->GetModuleInstance(&SUN));
}

TEST_F(ModuleManagerTest, ShowsNothingThatIsClosedWhileItStarts) {
    modules->AddEventListener(ModuleEvent::EVENT_MODULE_READY, [this](ModuleEvent& event) {
        if (modules->GetModuleDefinition(*event.module) == &SUN) modules->CloseAsWidget(&CELLAR);
    });
    // The cellar would be shown in the very frame in which the other module closes it.
    modules->RequestAsWidget(&CELLAR);
    // One update is run by hand between the requests, so that the two widgets don't start in step.
    common::UpdateManager::GetInstance().Update(1);
    modules->RequestAsWidget(&SUN);
    ASSERT_TRUE(Await(SUN));
    screen.Step(200);
    // The one child is the sun; a cellar that was shown after its closing would make it two.
    EXPECT_EQ(tovra::LayerManager::GetInstance().GetLayer(tovra::ELayer::HUD).NumChildren(), 1u);
}

struct Reports : driftpeak::core::ReportingManager {
    Reports() : ReportingManager(true) {}
    void SendReport(AnalyticList analytics, common::HttpWorker*) override {
        // Only the first analytic of a report is looked at, and it has to be a timed one, or the
        // cast throws. A later report with the same id replaces the earlier time.
        const auto& timed = dynamic_cast<driftpeak::core::TimedAnalytic&>(*analytics.at(0));
        times[timed.eventTypeId] = timed.duration;
    }
    std::map<std::int32_t, double> times;
};

// A localizer without any texts.
struct Localizer : common::ILocalizerManager {
    void Init() override {}
    void SetLanguage(std::string) override {}
    void LoadAllSectionFile(const std::string&) override {}
    void LoadSection(const std::string&) override {
        using common::LocalizerManagerEvent;
        // Both events are sent from within the call. The first one is for another section and must
        // not count for the yard. The second names the section in capitals while the module says
        // "yard", so the comparison must ignore case.
        DispatchEvent(LocalizerManagerEvent(LocalizerManagerEvent::SECTION_READY, "another"));
        DispatchEvent(LocalizerManagerEvent(LocalizerManagerEvent::LOAD_SECTION_FAILED, "YARD"));
    }
    std::string GetString(std::string_view, std::string_view) override { return {}; }
};

TEST_F(ModuleManagerTest, ReportsHowLongAModuleTookAndWasShown) {
    const auto reports = Make<Reports>();
    // Both managers are registered before the module is asked for, so that they take part in its
    // loading.
    ManagerA::SetManager(driftpeak::core::ReportingManager::DEFINITION, reports);
    ManagerA::SetManager(common::ILocalizerManager::DEFINITION, Make<Localizer>());
    modules->ChangeMainModule(&YARD);
    ASSERT_TRUE(Await(YARD));
    EXPECT_THAT(trace.lines, Contains(HasSubstr("default, non localised text will be used.")));
    EXPECT_GT(reports->times[71], 0);
    screen.Step(5000);
    modules->ChangeMainModule(nullptr);
    screen.Step(200);
    // The time on display is the 5000 of the step above; the tolerance of 100 covers the frames
    // around opening and closing.
    EXPECT_NEAR(reports->times[72], 5000, 100);
}

}  // namespace
}  // namespace framework
