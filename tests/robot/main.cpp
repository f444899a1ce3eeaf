// Plays the real game, with all its content, on a fast clock and without a display:
//
//     robot STEPS_FILE [narrow]
//
// A new player follows the steps, one a line. What is to be tapped, or to be there, is named by its text or
// name. Pictures, drags and the Back key wait while a transition covers the screen, and a moment more. Lines
// that begin with '#' are remarks.
//
//     play offline             from a new player's first screen to the menu
//     wait Play Offline        until it is there, for at most a minute
//     gone Loading...          until it is no longer there
//     tap Play Offline         once it can be touched: nothing lies over it, and it isn't disabled
//     point node 2             rests the mouse on it
//     touch 200 300            taps a point of the stage, whatever is there
//     double 200 300           taps it twice, and waits a second for what this moves
//     type Storm               once a text has the focus, and ends it with Enter
//     drag 600 300 200 300     from a point of the stage to another
//     hold 600 300 200 300     the same, and leaves the finger there
//     release 200 300          lifts it
//     back                     the device's key
//     screen cardbattle        opens a screen as it is without any data
//     over filter              the same, over the screen that is there
//     lesson 4                 opens the lesson that a story map begins with
//     lesson live              opens that of live duels
//     duel star                opens one of the duels in SampleDuels.cpp
//     rival                    begins a live duel, by the server in the network: see Rival.hpp
//     rival surrenders         lets the other player give up; or "falls silent", or "cheats"
//     rival agrees             about who has won
//     win                      plays the duel that is open or about to be, again and again until it is won
//     win last-blow            the same, and its end into pictures/last-blow.png
//     newcomer                 from here on, lays cards from left to right without a thought, and gives up a
//                              duel that isn't won at the third try
//     lose                     plays it as badly as the rules allow
//     fight                    plays it once, whoever wins
//     chosen deck              fails unless the last duel was played with the deck that the player has chosen
//     monkey 200               plays so many duels at full speed, by taps and drags anywhere
//     monkey 200 shop          touches a screen so often, anywhere: see ScreenMonkey.hpp
//     visit 3                  goes to the map's node 3 and does what there is to do: see MapPlayer.hpp
//     star 3                   earns one of its stars
//     walk 9                   opens a chapter and visits all its nodes, up to the END; the first blow wins
//                              each duel
//     world 5                  opens the world map as it is when the fifth chapter has just opened
//     chapter 4 7              opens a chapter with all up to its node 7 done; without a node, as a new one
//     second series            gives the deck without which nobody plays chapter 33
//     step 500                 milliseconds
//     picture menu             into pictures/menu.png, with all cards that lists show
//     film blow 3000           a picture every 100 ms of the next 3000: pictures/blow-00.png and so on
//     news                     lets the news appear again, which this player has read before
//     server Http              starts again, with a game server in the network, not the one inside the game
//     refuse PayDuelArena      lets the server inside the game refuse the next such request of the arena
//     online, offline          the way there, which is closed at first
//     restart                  leaves the game and starts it again
//     restart 24               the same, so many hours later
//     kill                     ends it without a warning a second later, and starts it again: the player must
//                              have all that they had
//     backup, restore          starts again, and keeps what the device holds, or brings it back before
//     environment qa           starts again, with all that developers have in it
//     without ShopManager      starts again with this manager switched off, and looks at every screen: see
//                              ScreenTour.hpp
//     taps 20                  fails if that many were needed since the game's first start
//     popup reward             one of those in SamplePopups.cpp
//     close popups             one after the other, until no more come
//
// A step that fails leaves pictures/failed.png. It also fails when something that was to be tapped by its
// name could not be touched.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <iomanip>
#include <iostream>
#include <pugixml.hpp>
#include <sstream>
#include <thread>

#include "app/FontLibrary.hpp"
#include "app/Main.hpp"
#include "app/MobileProjectEngine.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IMockManager.hpp"
#include "driftpeak/duel/LivePvpUtil.hpp"
#include "driftpeak/module/cardgame/flowhandling/FlowHandlerTable.hpp"
#include "driftpeak/project/news/NewsController.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "robot/Device.hpp"
#include "robot/DuelMonkey.hpp"
#include "robot/DuelPlayer.hpp"
#include "robot/MapPlayer.hpp"
#include "robot/Rival.hpp"
#include "robot/SampleDuels.hpp"
#include "robot/SampleMaps.hpp"
#include "robot/SamplePopups.hpp"
#include "robot/ScreenMonkey.hpp"
#include "robot/ScreenTour.hpp"
#include "support/Folders.hpp"
#include "support/Screen.hpp"
#include "utils/card/QueuedCardLoader.hpp"

namespace {

namespace fs = std::filesystem;

constexpr std::string_view CANT_START = "The game can't start. Please install it again.";

// A run of the game.
class Robot {
public:
    explicit Robot(robot::Device& device) : mDevice(device), mRuntime(device.Network(), device.stageSize) {
        mDevice.OnStart(mRuntime);
        InstallGame();
        mobile::DeviceManager::GetInstance().Init("Linux", device.stageSize);
        app::RegisterFonts();
        mScreen.DrawOneIn(robot::DRAWN_ONE_IN);
        mApplication->Init();
        const auto isDone = [this] { return mGame->HasStarted() || mScreen.Shows(CANT_START); };
        if (robot::WaitUntil(mScreen, isDone) && mDevice.IsNew())
            driftpeak::project::NewsController::RememberAsSeen();
    }
    ~Robot() {
        mApplication->Dispose();
        if (!mIsKilled) mDevice.OnEnd(mRuntime);
    }

    // Lets the game play on, and then ends it. What it has done meanwhile is lost.
    void Kill() {
        constexpr int FRAMES = 60;
        for (int i = 0; i < FRAMES; ++i) {  // a real second, too, as files are written in real time
            mScreen.Step(test::TestRuntime::FRAME);
            std::this_thread::sleep_for(std::chrono::milliseconds(1000 / FRAMES));
        }
        mDevice.OnEnd(mRuntime);
        mIsKilled = true;
    }

    // False when it can't be done.
    bool Do(const std::string& line) {
        std::istringstream words(line);
        std::string action;
        std::string what;
        words >> action >> std::ws;
        std::getline(words, what);
        if (action == "wait") return robot::WaitUntil(mScreen, [&] { return mScreen.Shows(what); });
        if (action == "gone") return robot::WaitUntil(mScreen, [&] { return !mScreen.Shows(what); });
        if (action == "tap") {
            if (!robot::WaitUntil(mScreen, [&] { return mScreen.CanTap(what); })) return false;
            mScreen.TapOn(what);
            ++mDevice.taps;
        } else if (line == "play offline") {
            return Do("tap Play Offline") && Do("wait Better Together") && Do("tap Play Offline") &&
                   Do("wait Story");
        } else if (action == "point") {
            if (!mScreen.Shows(what)) return false;
            mScreen.PointAt(what);
        } else if (action == "taps") {
            return mDevice.taps < std::stoi(what);
        } else if (action == "refuse") {
            return Refuse("com.ziruvurizor.driftpeak.project.arena.amf." + what + "Response");
        } else if (action == "online" || action == "offline") {
            mDevice.isOnline = action == "online";
        } else if (action == "drag" || action == "hold") {
            if (!AwaitView()) return false;
            platform::Point from;
            platform::Point to;
            if (!(std::istringstream(what) >> from.x >> from.y >> to.x >> to.y)) return false;
            mScreen.Hold(from, to);
            if (action == "drag") mScreen.Release(to);
        } else if (action == "release") {
            platform::Point point;
            if (!(std::istringstream(what) >> point.x >> point.y)) return false;
            mScreen.Release(point);
        } else if (action == "touch" || action == "double") {
            if (!AwaitView()) return false;
            platform::Point point;
            if (!(std::istringstream(what) >> point.x >> point.y)) return false;
            mScreen.Tap(point);
            if (action == "touch") return true;
            mScreen.Tap(point);
            mScreen.Step(1000);
        } else if (action == "type") {
            if (!robot::WaitUntil(mScreen, [this] { return mRuntime.stage->HasTextFocus(); })) return false;
            mRuntime.stage->OnText(what);
            mRuntime.stage->OnKey(platform::KeyEvent::KEY_DOWN, SDLK_RETURN);
        } else if (action == "back") {
            if (!AwaitView()) return false;
            mRuntime.stage->OnKey(platform::KeyEvent::KEY_UP, SDLK_ESCAPE);
        } else if (action == "screen" || action == "over") {
            using driftpeak::project::EGlintModuleDefinition;
            const auto* const row = common::GetByName<EGlintModuleDefinition>(what);
            if (!row) return false;
            auto& screens = driftpeak::project::IScreens::Current();
            if (action == "screen")
                screens.ChangeModule(row->id);
            else
                screens.OpenSubModule(row->id);
        } else if (line == "lesson live") {
            driftpeak::duel::LivePvpUtil::LaunchPvpTuto();
        } else if (action == "lesson") {
            const auto lesson = driftpeak::screen::cardgame::GetTutorialByWorldId(std::stoi(what));
            if (!lesson) return false;
            driftpeak::project::IScreens::Current().ChangeModule(
                driftpeak::project::EGlintModuleDefinition::CARD_GAME,
                driftpeak::duel::DuelData{.selectedTutorial = *lesson});
        } else if (action == "rival") {
            return mRival.Do(what);
        } else if (action == "duel") {
            return robot::OpenSampleDuel(what);
        } else if (action == "win") {
            return mDuelPlayer.Win(what);
        } else if (action == "newcomer") {
            mDuelPlayer.BecomeNewcomer();
        } else if (action == "lose") {
            return mDuelPlayer.Lose(what);
        } else if (line == "chosen deck") {
            return mDuelPlayer.HasPlayedWithChosenDeck();
        } else if (action == "fight") {
            return mDuelPlayer.Fight();
        } else if (action == "monkey") {
            return PlayMonkey(what);
        } else if (action == "visit") {
            return mMapPlayer.Visit(what);
        } else if (action == "star") {
            return mMapPlayer.EarnStar(what);
        } else if (action == "walk") {
            mDuelPlayer.BecomeHero();
            return robot::OpenChapter(std::stoi(what), 0) && mMapPlayer.VisitAll();
        } else if (action == "world") {
            robot::OpenWorldMap(std::stoi(what));
        } else if (action == "chapter") {
            std::int32_t chapter = 0;
            std::int32_t node = 0;
            std::istringstream(what) >> chapter >> node;
            return robot::OpenChapter(chapter, node);
        } else if (line == "second series") {
            robot::GiveSecondSeriesDeck();
        } else if (action == "step") {
            mScreen.Step(std::stod(what));
        } else if (action == "picture") {
            if (!AwaitView()) return false;
            mRuntime.RunUntil([] { return !utils::QueuedCardLoader::GetInstance().IsBusy(); });
            TakePicture(what);
        } else if (action == "film") {
            return Film(what);
        } else if (action == "close") {
            ClosePopups();
        } else if (action == "news") {
            using namespace driftpeak::project;
            GameSettings::GetInstance().Set(EGameSettings::LAST_NEWS_SEEN, "");
        } else if (action == "popup") {
            return robot::ShowSamplePopup(mScreen, what);
        } else {
            return false;
        }
        return true;
    }
    bool Look(robot::ScreenTour& tour) { return tour.Visit(mScreen, mGame->HasStarted()); }
    void TakePicture(const std::string& name) { std::cout << mScreen.TakePicture(name).string() << '\n'; }

private:
    // Waits until the screen can be seen, and everything on it has come to its place.
    bool AwaitView() {
        constexpr double TO_REST = 500;
        const auto isCovered = [] {
            using driftpeak::project::EElementLayerList;
            return mobile::LayerElementManager::GetLayer(EElementLayerList::TRANSITION).NumChildren() > 0;
        };
        if (!isCovered()) return true;
        if (!robot::WaitUntil(mScreen, [&] { return !isCovered(); })) return false;
        mScreen.Step(TO_REST);
        return true;
    }

    // Gives the game its content, with a configuration of the device's own.
    void InstallGame() const {
        const fs::path& folder = mRuntime.ApplicationFolder();
        for (const auto& entry : fs::directory_iterator(test::ApplicationFolder()))
            if (entry.path().filename() != "config")
                fs::create_symlink(entry.path(), folder / entry.path().filename());
        fs::copy(test::ApplicationFolder() / "config", folder / "config", fs::copy_options::recursive);
        const std::string settings = folder / "config/mmog.xml";
        pugi::xml_document config;
        config.load_file(settings.c_str());
        const auto change = [&config](const char* name, const std::string& value) {
            const std::string path = std::string("//var[@name='") + name + "']";
            if (!value.empty()) config.select_node(path.c_str()).node().attribute("value") = value.c_str();
        };
        change("environment", mDevice.environment);
        change("server", mDevice.server);
        if (!mDevice.missingManager.empty()) change((mDevice.missingManager + "Enabled").c_str(), "false");
        config.save_file(settings.c_str());
    }

    static bool Refuse(const std::string& answer) {
        const auto* const type = platform::RecordRegistry::Find(answer);
        const auto response =
            type ? std::dynamic_pointer_cast<common::AbstractResponse>(type->Create()) : nullptr;
        if (!response) return false;
        response->exception = std::make_shared<common::AbstractException>();
        common::ManagerA::Require<common::IMockManager>().Session().AddElement({response});
        return true;
    }

    void ClosePopups() {
        constexpr int QUIET = 1500;
        constexpr int LONGEST = 60'000;
        for (int quiet = 0, all = 0; quiet < QUIET && all < LONGEST; quiet += 100, all += 100) {
            if (mScreen.Shows("popup_close_btn")) quiet = 0;
            if (mScreen.CanTap("popup_close_btn")) mScreen.TapOn("popup_close_btn");
            mScreen.Step(100);
        }
    }

    bool PlayMonkey(const std::string& countAndScreen) {
        std::istringstream words(countAndScreen);
        int count = 0;
        std::string name;
        words >> count >> name;
        if (name.empty()) return robot::DuelMonkey(mScreen).Play(count);
        const auto* const screen = common::GetByName<driftpeak::project::EGlintModuleDefinition>(name);
        return screen && robot::ScreenMonkey(mScreen, screen->id).Play(count);
    }

    bool Film(const std::string& nameAndTime) {
        constexpr int STEP = 100;
        std::istringstream words(nameAndTime);
        std::string name;
        int milliseconds = 0;
        if (!(words >> name >> milliseconds)) return false;
        for (int i = 0; i < milliseconds / STEP; ++i) {
            std::ostringstream number;
            number << name << '-' << std::setw(2) << std::setfill('0') << i;
            mScreen.TakePicture(number.str());
            mScreen.Step(STEP);
        }
        return true;
    }

    robot::Device& mDevice;
    bool mIsKilled = false;
    test::TestRuntime mRuntime;
    test::Screen mScreen{mRuntime};
    robot::DuelPlayer mDuelPlayer{mScreen};
    robot::MapPlayer mMapPlayer{mScreen, mDuelPlayer};
    robot::Rival mRival{mDevice.Server(), mRuntime};
    const std::shared_ptr<app::MobileProjectEngine> mGame = platform::Make<app::MobileProjectEngine>();
    const std::shared_ptr<app::Main> mApplication = platform::Make<app::Main>(mGame);
};

// Starts the game without a manager, and looks at every screen. The next start has all managers again.
bool TryWithout(const std::string& manager, robot::Device& device, std::unique_ptr<Robot>& robot) {
    robot.reset();
    device.missingManager = manager;
    robot::ScreenTour tour(manager);
    robot = std::make_unique<Robot>(device);
    device.missingManager.clear();
    return robot->Look(tour);
}

bool KillAndStartAgain(robot::Device& device, std::unique_ptr<Robot>& robot) {
    const robot::Possessions before = robot::CountPossessions();
    robot->Kill();
    robot.reset();
    robot = std::make_unique<Robot>(device);
    const robot::Possessions change = robot::Subtract(robot::CountPossessions(), before);
    if (!change.empty()) std::cerr << "The player has " << robot::ToText(change) << '\n';
    return change.empty();
}

// Does the steps for which the game has to be left and started again.
bool StartAgain(const std::string& step, robot::Device& device, std::unique_ptr<Robot>& robot) {
    std::istringstream words(step);
    std::string action;
    std::string what;
    words >> action >> what;
    constexpr std::string_view ACTIONS[] = {"restart", "backup", "restore", "environment", "server"};
    if (std::ranges::find(ACTIONS, action) == std::end(ACTIONS)) return false;
    robot.reset();
    if (action == "restart" && !what.empty()) device.Rest(std::stod(what));
    if (action == "backup") device.BackUp();
    if (action == "restore") device.Restore();
    if (action == "environment") device.environment = what;
    if (action == "server") device.server = what;
    robot = std::make_unique<Robot>(device);
    return true;
}

}  // namespace

int main(int count, char** arguments) {
    const bool isNarrow = count == 3 && std::string(arguments[2]) == "narrow";
    std::ifstream steps(count == 2 || isNarrow ? arguments[1] : "");
    if (!steps) {
        std::cerr << "Usage: robot STEPS_FILE [narrow]\n";
        return 2;
    }
    robot::Device device(isNarrow ? platform::Point{1024, 768} : platform::Point{1365, 768});
    auto robot = std::make_unique<Robot>(device);
    constexpr std::string_view WITHOUT = "without ";
    int number = 0;
    for (std::string line; std::getline(steps, line);) {
        ++number;
        const bool isDone =
            line.empty() || line.front() == '#' || StartAgain(line, device, robot) ||
            (line == "kill"              ? KillAndStartAgain(device, robot)
             : line.starts_with(WITHOUT) ? TryWithout(line.substr(WITHOUT.size()), device, robot)
                                         : robot->Do(line));
        // `Screen` reports a tap by name that reaches nothing as the failure of a test.
        if (isDone && !testing::UnitTest::GetInstance()->ad_hoc_test_result().Failed()) continue;
        std::cerr << arguments[1] << ':' << number << ": can't " << line << '\n';
        robot->TakePicture("failed");
        return 1;
    }
    return 0;
}
