// Plays the real game, with all its content, on a fast clock and without a display:
//
//     robot STEPS_FILE [narrow]
//
// A new player follows the steps, one a line. What is to be tapped, or to be there, is named by its text or
// name. Lines that begin with '#' are remarks.
//
//     wait Play Offline        until it is there, for at most a minute
//     gone Loading...          until it is no longer there
//     tap Play Offline
//     drag 600 300 200 300     from a point of the stage to another
//     back                     the device's key
//     screen cardbattle        opens a screen as it is without any data
//     over filter              the same, over the screen that is there
//     lesson 4                 opens the lesson that a story map begins with
//     win                      plays the duel that is open or about to be, again and again until it is won
//     lose                     plays it as badly as the rules allow
//     visit 3                  goes to the map's node 3 and does what there is to do: see MapPlayer.hpp
//     star 3                   earns one of its stars
//     step 500                 milliseconds
//     picture menu             into pictures/menu.png
//     popup reward             one of those in SamplePopups.cpp
//
// A step that fails leaves pictures/failed.png.
#include <chrono>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <sstream>
#include <thread>

#include "app/FontLibrary.hpp"
#include "app/Main.hpp"
#include "app/MobileProjectEngine.hpp"
#include "driftpeak/module/cardgame/flowhandling/FlowHandlerTable.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "robot/DuelPlayer.hpp"
#include "robot/MapPlayer.hpp"
#include "robot/SamplePopups.hpp"
#include "support/Folders.hpp"
#include "support/Screen.hpp"

namespace {

namespace fs = std::filesystem;

class Robot {
public:
    explicit Robot(platform::Point stageSize) : mRuntime(nullptr, stageSize) {
        fs::remove_all(mRuntime.ApplicationFolder());
        fs::create_directory_symlink(test::ApplicationFolder(), mRuntime.ApplicationFolder());
        app::RegisterFonts();
        mScreen.DrawOneIn(10);
        mApplication->Init();
    }
    ~Robot() { mApplication->Dispose(); }

    // False when it can't be done.
    bool Do(const std::string& line) {
        std::istringstream words(line);
        std::string action;
        std::string what;
        words >> action >> std::ws;
        std::getline(words, what);
        if (action == "wait") return Await(what, true);
        if (action == "gone") return Await(what, false);
        if (action == "tap") {
            if (!mScreen.Shows(what)) return false;
            mScreen.TapOn(what);
        } else if (action == "drag") {
            platform::Point from;
            platform::Point to;
            if (!(std::istringstream(what) >> from.x >> from.y >> to.x >> to.y)) return false;
            mScreen.Drag(from, to);
        } else if (action == "back") {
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
        } else if (action == "lesson") {
            const auto lesson = driftpeak::screen::cardgame::GetTutorialByWorldId(std::stoi(what));
            if (!lesson) return false;
            driftpeak::project::IScreens::Current().ChangeModule(
                driftpeak::project::EGlintModuleDefinition::CARD_GAME,
                driftpeak::screen::cardgame::DuelData{.selectedTutorial = lesson});
        } else if (action == "win") {
            return mDuelPlayer.Win();
        } else if (action == "lose") {
            return mDuelPlayer.Lose();
        } else if (action == "visit") {
            return mMapPlayer.Visit(what);
        } else if (action == "star") {
            return mMapPlayer.EarnStar(what);
        } else if (action == "step") {
            mScreen.Step(std::stod(what));
        } else if (action == "picture") {
            std::cout << mScreen.TakePicture(what).string() << '\n';
        } else if (action == "popup") {
            return robot::ShowSamplePopup(what);
        } else {
            return false;
        }
        return true;
    }

private:
    // Files are read in real time, whatever the game's clock says.
    bool Await(const std::string& what, bool isThere) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(1);
        while (mScreen.Shows(what) != isThere) {
            if (std::chrono::steady_clock::now() > end) return false;
            mScreen.Step(16);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return true;
    }

    test::TestRuntime mRuntime;
    test::Screen mScreen{mRuntime};
    robot::DuelPlayer mDuelPlayer{mScreen};
    robot::MapPlayer mMapPlayer{mScreen, mDuelPlayer};
    const std::shared_ptr<app::Main> mApplication =
        platform::Make<app::Main>(platform::Make<app::MobileProjectEngine>());
};

}  // namespace

int main(int count, char** arguments) {
    const bool isNarrow = count == 3 && std::string(arguments[2]) == "narrow";
    std::ifstream steps(count == 2 || isNarrow ? arguments[1] : "");
    if (!steps) {
        std::cerr << "Usage: robot STEPS_FILE [narrow]\n";
        return 2;
    }
    Robot robot(isNarrow ? platform::Point{1024, 768} : platform::Point{1365, 768});
    int number = 0;
    for (std::string line; std::getline(steps, line);) {
        ++number;
        if (line.empty() || line.front() == '#' || robot.Do(line)) continue;
        std::cerr << arguments[1] << ':' << number << ": can't " << line << '\n';
        robot.Do("picture failed");
        return 1;
    }
    return 0;
}
