/*
 * Runs the module manager through changes of screens, panels, the back key, loading and
 * transitions, with small modules that write down what happens to them. Modules and manager events
 * add lines to one shared list, and the tests compare its order. A change is asked for first and
 * carried out as time advances, so a test either lets a frame pass or waits for the line that says
 * the new screen is ready. Some modules hold their own start, throw, or leave at once, to show
 * that the manager still gets through.
 */
#include "mobile/module/GlintModuleManager.hpp"

#include <gmock/gmock.h>

#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/display/AbstractView.hpp"
#include "mobile/module/Screens.hpp"
#include "platform/display/Quad.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"
#include "utils/blocker/Blocker.hpp"

namespace mobile {
namespace {

using driftpeak::project::IScreens;
using driftpeak::project::ModuleData;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using enum driftpeak::project::EGlintModuleDefinition;

// What the modules have told, in this order.
std::vector<std::string> sTold;

// Writes a line at each stage of its life, so the order of "made", "built", "closed" and "gone"
// can be compared. The line "gone" depends on the last owner letting go, not on the closing.
class TestModule : public GlintModule {
public:
    explicit TestModule(std::string name) : GlintModule("login"), mName(std::move(name)) {
        sTold.push_back(mName + " made");
    }
    ~TestModule() override { sTold.push_back(mName + " gone"); }
    void SetData(const ModuleData& data) override {
        // Read gives null for data of another type, and then no line is written.
        if (const auto* const number = Read<int>(data)) sTold.push_back(std::to_string(*number));
    }
    void Back() override { sTold.push_back(mName + " back"); }

protected:
    void CreateContent() override { sTold.push_back(mName + " built"); }
    void FlushContent() override { sTold.push_back(mName + " closed"); }

private:
    std::string mName;
};

struct MapModule : TestModule {
    MapModule() : TestModule("map") {}
};
struct ShopModule : TestModule {
    ShopModule() : TestModule("shop") {}
    AssetLists CreateAssetList() const override { return {EAssetListDefinition::SHOP}; }
};
// A screen that unloads the shop's pictures, waits for an answer, and then fails to build its content.
struct DuelModule : TestModule {
    DuelModule() : TestModule("duel") { sDuel = this; }
    AssetLists CreateAssetList() const override { return {EAssetListDefinition::CARD_GAME_COMMON}; }
    AssetLists CreateAssetListToUnload() const override { return {EAssetListDefinition::SHOP}; }
    // The step is added ahead of those of the base class, so the rest of the start waits until the
    // answer is called.
    void InitQueue() override {
        AddInitStep("Ask the opponent", [this] { answer = HoldInit(); });
        GlintModule::InitQueue();
    }
    // This second hold is not released by the test, since the exception follows at once. The
    // screen has to become ready all the same.
    void CreateContent() override {
        answer = HoldInit();
        throw std::logic_error("no opponent");
    }
    void OnDisconnectionEvent() override { sTold.push_back("disconnected"); }
    using GlintModule::DisplayLoading;
    using GlintModule::HideLoading;
    // Closing fails too, and the change to the next screen must survive that.
    void FlushContent() override { throw std::logic_error("no session"); }
    platform::Callback<void()> answer;
    // Points to the module made last, as the manager creates it and the test has no other way to
    // its answer. Use it while that screen is open.
    inline static DuelModule* sDuel = nullptr;
};
struct HudModule : TestModule {
    HudModule() : TestModule("hud") {}
};
// A screen that leads on to another one at once.
struct DeckModule : TestModule {
    DeckModule() : TestModule("deck") {}
    void CreateContent() override { IScreens::Current().LeaveFor(MAP); }
};
// A view that loads a portrait, and then a background.
struct ArenaView : AbstractView {
    ArenaView() : AbstractView("arena") {}
    Names ExternalAssetList() const override { return {"portrait"}; }
    void CreateContent() override { background = AddChild(platform::Make<AdaptativeBG>("sky", 0)); }
    std::shared_ptr<AdaptativeBG> background;
};
struct ArenaModule : TestModule {
    ArenaModule() : TestModule("arena") { sArena = this; }
    // There are three holds here. The first two wait for the same event of the same dispatcher, so
    // one COMPLETE must release both, and the third one needs the answer.
    void CreateContent() override {
        view = AddChild(platform::Make<ArenaView>());
        HoldInitUntil(server, platform::DisplayEvent::COMPLETE);
        HoldInitUntil(server, platform::DisplayEvent::COMPLETE);
        answer = HoldInit();
    }
    platform::EventDispatcher server;
    std::shared_ptr<ArenaView> view;
    platform::Callback<void()> answer;
    inline static ArenaModule* sArena = nullptr;
};

// Tells the manager how to make each screen. GUILD has no row on purpose, as one test asks for a
// screen that doesn't exist.
constexpr ModuleRow MODULES[] = {
    {MAP, CreateModule<MapModule>},        {SHOP, CreateModule<ShopModule>},
    {CARD_GAME, CreateModule<DuelModule>}, {HUD, CreateModule<HudModule>},
    {ARENA, CreateModule<ArenaModule>},    {DECK_BUILDER, CreateModule<DeckModule>},
};

class GlintModuleManagerTest : public testing::Test {
protected:
    void SetUp() override {
        using Event = GlintModuleManagerEvent;
        for (const auto type : {Event::MAIN_MODULE_CHANGE_START, Event::MAIN_MODULE_CHANGE_DONE,
                                Event::SUB_MODULE_CHANGE_DONE, Event::SUB_MODULE_CLOSED})
            manager.AddEventListener(type, [](Event& event) {
                sTold.push_back(std::string(event.Type().Text()) + ' ' +
                                std::string(common::GetById(event.Definition())->enumName));
            });
        // The list outlives a test, so lines left by the one before must not count in this one.
        sTold.clear();
    }
    void Frame() { runtime.Advance(30); }
    // Hands over the lines and empties the list in one go, so the next call brings just what is
    // new.
    std::vector<std::string> Told() { return std::exchange(sTold, {}); }
    // Looks through the lines that are still in the list and doesn't remove them. If the same
    // screen became ready earlier, call Told() first, or the wait ends at once on the old line.
    bool AwaitReady(driftpeak::project::EGlintModuleDefinition definition) {
        const std::string ready =
            "main_module_change_done " + std::string(common::GetById(definition)->enumName);
        return runtime.RunUntil([&] { return std::ranges::count(sTold, ready) > 0; });
    }

    test::TestRuntime runtime;
    test::TraceLines trace;
    test::RegistryScope registry;
    Screens screens{MODULES, {}};
    GlintModuleManager& manager = GlintModuleManager::GetInstance();
};

TEST_F(GlintModuleManagerTest, ChangesScreensWithTheNextFrame) {
    IScreens::Current().ChangeModule(MAP, 7);
    // With no screen open, the module is made and gets its data within the call. Building its
    // content waits for the frame.
    EXPECT_THAT(Told(), ElementsAre("main_module_change_start map", "map made", "7"));
    Frame();
    EXPECT_THAT(Told(), ElementsAre("map built", "main_module_change_done map"));

    // The last request wins, and nothing is closed twice.
    manager.ChangeModule(SHOP);
    manager.ChangeModule(MAP);
    // Both requests are announced, but no shop is made in the following frame.
    EXPECT_THAT(Told(), ElementsAre("main_module_change_start shop", "main_module_change_start map"));
    Frame();
    // The old map is closed before the new one is made, but it is destroyed only afterwards. Thus
    // "map gone" belongs to the first map, and "map built" to the second.
    EXPECT_THAT(Told(), ElementsAre("map closed", "map made", "map gone", "map built",
                                    "main_module_change_done map"));
    manager.ChangeModule(SHOP);
    ASSERT_TRUE(AwaitReady(SHOP));
    manager.ChangeToPreviousModule();
    ASSERT_TRUE(AwaitReady(MAP));
    EXPECT_EQ(manager.PreviousMainModuleDefinition(), SHOP);

    // Removes the earlier line about the map, which would otherwise end the wait below too soon.
    Told();
    manager.ChangeModule(DECK_BUILDER);
    // The deck asks for the map while its own content is being built, so it must not be reported
    // as ready.
    ASSERT_TRUE(AwaitReady(MAP));
    EXPECT_THAT(Told(), Not(Contains("main_module_change_done deckbuilder")));
}

TEST_F(GlintModuleManagerTest, LeavesWithThePanelsWhenThereIsWhereToGo) {
    manager.ChangeModule(MAP);
    manager.OpenSubModule(HUD);
    IScreens::Current().LeaveFor(GUILD);  // nothing happens, as the game has no such screen
    Frame();
    EXPECT_EQ(IScreens::Current().MainModule(), MAP);
    EXPECT_TRUE(manager.GetSubModule(HUD));
    IScreens::Current().LeaveFor(SHOP, std::string("no number"));
    // The panel is closed within the call, before a frame has passed. In the case above it stayed,
    // because there was nowhere to go.
    EXPECT_FALSE(manager.GetSubModule(HUD));
    ASSERT_TRUE(AwaitReady(SHOP));
    // The shop still opens with data that it can't use; the mismatch is just traced.
    EXPECT_THAT(trace.lines, Contains(HasSubstr("Data of another type was given to shop")));
}

TEST_F(GlintModuleManagerTest, IsReadyWhenAllThatItWaitsForIsThere) {
    manager.ChangeModule(ARENA);
    Frame();
    ArenaModule& arena = *ArenaModule::sArena;
    // The event arrives once and the answer is still missing, so the screen isn't ready even after
    // some time.
    arena.server.DispatchEvent(platform::DisplayEvent(platform::DisplayEvent::COMPLETE));
    runtime.Advance(100);
    EXPECT_FALSE(arena.IsReady());
    arena.answer();
    ASSERT_TRUE(AwaitReady(ARENA));
    ASSERT_TRUE(arena.view->background);
    // Being ready includes the view inside the screen: its background was made and has finished
    // loading, though no file was written for it here.
    EXPECT_TRUE(arena.view->background->IsLoaded());
    EXPECT_EQ(arena.view->Width(), runtime.stage->StageWidth());
}

TEST_F(GlintModuleManagerTest, TakesBackToWhatIsOnTop) {
    // Expects that somebody took the key, and returns what the modules wrote about it. An empty
    // result means that the key was swallowed.
    const auto pressBack = [this] {
        sTold.clear();
        EXPECT_TRUE(IScreens::Current().Back());
        return Told();
    };
    EXPECT_FALSE(IScreens::Current().Back());
    manager.ChangeModule(MAP);
    EXPECT_THAT(pressBack(), IsEmpty());  // nobody hears of the key, as the screen isn't built yet
    Frame();
    EXPECT_THAT(pressBack(), ElementsAre("map back"));
    manager.OpenSubModule(HUD);
    EXPECT_THAT(pressBack(), ElementsAre("hud back"));
    const auto blocker = LayerElementManager::GetLayer(driftpeak::project::EElementLayerList::HUD)
                             .AddChild(platform::Make<utils::Blocker>(10, 10));
    // The blocker takes the key away from the panel and the screen without telling either.
    EXPECT_THAT(pressBack(), IsEmpty());
    blocker->RemoveFromParent(true);
    manager.CloseSubModule(HUD);
    EXPECT_THAT(pressBack(), ElementsAre("map back"));
}

TEST_F(GlintModuleManagerTest, IsReadyWhateverIsMissing) {
    // The list names a picture that has no file. It must still count as loaded, or the shop would
    // wait for ever.
    runtime.WriteApplicationFile("asset/list/module/shop_list.xml",
                                 "<data><AssetList name='shop'><Asset name='gone' path='gone.png'/>"
                                 "</AssetList></data>");
    manager.ChangeModule(SHOP);
    ASSERT_TRUE(AwaitReady(SHOP));
    EXPECT_TRUE(Assets().IsListLoaded(EAssetListDefinition::SHOP));
    manager.ChangeModule(CARD_GAME);
    Frame();
    Frame();
    // The duel wants these pictures unloaded, but its first step is still held, so they must be
    // there after two frames.
    EXPECT_TRUE(Assets().IsListLoaded(EAssetListDefinition::SHOP));
    DuelModule::sDuel->answer();
    ASSERT_TRUE(AwaitReady(CARD_GAME));
    EXPECT_THAT(trace.lines, Contains(HasSubstr("Unable to load assets list")));
    EXPECT_THAT(trace.lines, Contains(HasSubstr("no opponent")));
    // They are gone once the duel is ready, which shows that the steps behind the hold have run.
    EXPECT_FALSE(Assets().IsListLoaded(EAssetListDefinition::SHOP));
    IScreens::Current().TellDisconnection();
    EXPECT_THAT(Told(), Contains("disconnected"));

    // The next screen finds the pictures again that the duel had put away.
    manager.ChangeModule(MAP);
    ASSERT_TRUE(AwaitReady(MAP));
    EXPECT_TRUE(Assets().IsListLoaded(EAssetListDefinition::SHOP));
}

TEST_F(GlintModuleManagerTest, CoversTheChangeByATransition) {
    GlintTransitionManager& transitions = GlintTransitionManager::GetInstance();
    manager.ChangeModule(MAP);
    // Transitions are not switched on yet, so this change happens without a cover.
    EXPECT_FALSE(transitions.IsTransitionCurrentlyDisplayed());
    Frame();
    transitions.SetEnabled(true);
    manager.ChangeModule(MAP);
    transitions.ForceStartTransition();
    const auto& layer = LayerElementManager::GetLayer(driftpeak::project::EElementLayerList::TRANSITION);
    EXPECT_EQ(layer.NumChildren(), 1u);
    Frame();
    EXPECT_TRUE(transitions.IsTransitionCurrentlyDisplayed());
    // The transition ends, though its clips have no pictures here.
    runtime.Advance(200);
    EXPECT_FALSE(transitions.IsTransitionCurrentlyDisplayed());
    EXPECT_EQ(layer.NumChildren(), 0u);

    // Somebody who leaves a screen while it still appears doesn't see how the next one is made.
    manager.ChangeModule(MAP);
    // Stops at the moment when the cover is off but the transition still runs. The limit of 60
    // frames keeps a failure from looping for ever.
    for (int i = 0; i < 60 && transitions.IsScreenCovered(); ++i) runtime.Advance(test::TestRuntime::FRAME);
    ASSERT_TRUE(transitions.IsTransitionCurrentlyDisplayed());
    manager.ChangeModule(ARENA);
    // The arena can't get ready by itself, so the cover must still be there after a long wait. An
    // ASSERT in here leaves the lambda, not the test.
    const auto expectCoverUntilReady = [&] {
        runtime.Advance(1000);
        EXPECT_TRUE(transitions.IsScreenCovered());
        // Looks the arena up anew, since each use of this lambda has another one.
        ArenaModule::sArena->server.DispatchEvent(platform::DisplayEvent(platform::DisplayEvent::COMPLETE));
        ArenaModule::sArena->answer();
        ASSERT_TRUE(AwaitReady(ARENA));
        runtime.Advance(300);
        EXPECT_EQ(layer.NumChildren(), 0u);
    };
    expectCoverUntilReady();

    // Nor does somebody for whom the next screen is asked for while the transition still comes in.
    Told();
    manager.ChangeModule(MAP);
    // This relies on the list having been emptied just before, as the map was already ready
    // earlier in this test.
    ASSERT_TRUE(AwaitReady(MAP));
    ASSERT_TRUE(transitions.IsScreenCovered());
    manager.ChangeModule(ARENA);
    expectCoverUntilReady();
}

TEST_F(GlintModuleManagerTest, OpensPanelsOverAScreen) {
    manager.OpenSubModule(HUD);
    manager.OpenSubModule(HUD);
    // The second request finds the panel open: nothing is made again, but the event is sent again.
    // No frame is needed for a panel.
    EXPECT_THAT(Told(), ElementsAre("hud made", "hud built", "sub_module_change_done hud",
                                    "sub_module_change_done hud"));
    const auto hud = manager.GetSubModule(HUD);
    ASSERT_TRUE(hud);
    hud->CloseModule();
    // There is no "hud gone", because the test still holds the panel and asks for its parent
    // below.
    EXPECT_THAT(Told(), ElementsAre("hud closed", "sub_module_closed hud"));
    EXPECT_FALSE(manager.GetSubModule(HUD));
    EXPECT_FALSE(hud->Parent());
}

}  // namespace
}  // namespace mobile
