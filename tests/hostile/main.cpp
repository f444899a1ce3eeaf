// A game server that holds to nothing: while each screen is open in turn, it sends all messages that the game
// knows, in any order, with nulls, wrong numbers and records of other classes in them.
//
//     hostile                   a short run, with every screen
//     hostile 900               so many seconds for each screen
//     hostile 900 arena         for this one alone
//     hostile 0 arena 12        plays its round 12 again
//
// None of it may end the game, hold it up, or leave memory behind. Each screen has a process of its own, and
// each round a game of its own.
#include <malloc.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <iostream>
#include <stdexcept>
#include <thread>

#include "common/core/amf/Message.hpp"
#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "common/core/servercom/IMockManager.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "hostile/Spoiler.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Trace.hpp"
#include "platform/display/Window.hpp"
#include "platform/record/RegisteredTypes.hpp"
#include "robot/SampleDuels.hpp"
#include "support/DoomedGame.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/GameContent.hpp"
#include "support/TestRuntime.hpp"

// Only there when the program is built with the sanitizers.
extern "C" __attribute__((weak)) std::size_t __sanitizer_get_current_allocated_bytes();

namespace {

using common::ManagerA;
using driftpeak::project::EGlintModuleDefinition;
using driftpeak::project::IScreens;
using Types = std::vector<const platform::RecordType*>;

constexpr int AT_A_TIME = 4;
constexpr unsigned LONGEST_WAIT = 60;  // for one message, in real seconds
// So many rounds are played before memory is measured, as some things are made once and stay.
constexpr int WARM_UP = 3;
constexpr double ALLOWED_GROWTH = 20;  // kilobytes a round, as the first rounds still fill some caches

// What the game's process tells the one that watches it. It can still be read after a crash.
struct Report {
    int round;
    int messages;
    char message[200];   // the message that was sent last
    double firstMemory;  // after the first rounds, in kilobytes
    double lastMemory;
};

double MeasureMemory() {
    const std::size_t bytes = __sanitizer_get_current_allocated_bytes
                                  ? __sanitizer_get_current_allocated_bytes()
                                  : mallinfo2().uordblks;
    return static_cast<double>(bytes) / 1024;
}

// A game with a screen open, for one round.
class Round {
public:
    Round(EGlintModuleDefinition screen, int number, Report& report)
        : mScreen(screen),
          mReport(report),
          mTypes(platform::ListRegisteredTypes()),
          mSpoiler(number, mTypes) {
        mGame.screen.DrawOneIn(1000);
        StartOtherManagers();
        // The arena is for those who are logged in.
        const auto network = platform::Make<test::FakeSocialNetwork>();
        ManagerA::SetManager(test::FakeSocialNetwork::DEFINITION, network);
        network->Login();
        ManagerA::EngineCom->Connect();
    }

    void Play() {
        if (!OpenScreen(std::chrono::seconds(100))) throw std::runtime_error("The screen doesn't open");
        Types messages = mTypes;
        std::erase_if(messages, [](const platform::RecordType* type) {
            return !type->IsA(common::ServerMessage::StaticRecordType()) || !type->Create();
        });
        int returns = 3;  // how often the screen is opened again, if a message has led elsewhere
        for (std::size_t left = messages.size(); left > 0; --left) {
            std::swap(messages[mSpoiler.Draw(left)], messages[left - 1]);
            if (IScreens::Current().MainModule() != mScreen && returns-- > 0)
                OpenScreen(std::chrono::seconds(5));
            alarm(LONGEST_WAIT);
            SendSpoiled(messages[left - 1]->Create());
            Step(200, true);
            alarm(0);
        }
    }

private:
    // Starts the managers that only other games use, as messages for them may come here, too.
    static void StartOtherManagers() {
        for (const common::ManagerDefinition& definition : ManagerA::Definitions())
            if (definition.create && !ManagerA::HasManager(definition.name)) {
                ManagerA::SetManager(definition.name, definition.create());
                ManagerA::GetManager(definition.name)->Init();
            }
    }

    // Opens the screen, and waits until it is there: in real time, as pictures are read. After nonsense, it
    // may never come.
    bool OpenScreen(std::chrono::seconds longest) {
        IScreens::Current().CloseAllPopups();
        if (mScreen == EGlintModuleDefinition::CARD_GAME)
            robot::OpenSampleDuel("arena");
        else
            IScreens::Current().ChangeModule(mScreen);
        const auto end = std::chrono::steady_clock::now() + longest;
        while (!IsOpen() && std::chrono::steady_clock::now() < end) {
            Step(100, false);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return IsOpen();
    }
    bool IsOpen() const {
        const auto module = mobile::GlintModuleManager::GetInstance().CurrentMainModule();
        return IScreens::Current().MainModule() == mScreen && module && module->IsReady() &&
               !mobile::GlintTransitionManager::GetInstance().IsTransitionCurrentlyDisplayed();
    }

    void Step(double milliseconds, bool isSpoiling) {
        mGame.runtime.Advance(milliseconds);
        auto& channel = dynamic_cast<test::FakeServerCom&>(*ManagerA::EngineCom.Get());
        for (const auto& request : std::exchange(channel.sent, {})) {
            const auto answer =
                ManagerA::Require<common::IMockManager>().GetMessageResponse(*request).mockedData;
            if (!answer) continue;
            const auto copy = platform::CloneRecordGraph(*answer);
            if (isSpoiling && mSpoiler.Draw(2) == 0)
                SendSpoiled(copy);
            else
                Send(*copy);
        }
    }

    void SendSpoiled(const std::shared_ptr<platform::Record>& message) {
        mSpoiler.Fill(*message);
        Send(*message);
    }
    void Send(platform::Record& message) {
        ++mReport.messages;
        const std::string_view name = message.GetRecordType().Alias();
        mReport.message[name.copy(mReport.message, sizeof mReport.message - 1)] = 0;
        try {
            dynamic_cast<common::ServerMessage&>(message).DispatchOn(*ManagerA::EngineCom.Get());
        } catch (const std::exception&) {
            // In the game, the server channel goes on after an exception.
        }
    }

    const EGlintModuleDefinition mScreen;
    Report& mReport;
    test::GameContent mGame{driftpeak::screen::ModuleTable(), driftpeak::screen::PopupTable()};
    const Types mTypes;
    hostile::Spoiler mSpoiler;
};

// Plays rounds until the time is over. This runs in the game's own process.
void Play(EGlintModuleDefinition screen, std::chrono::seconds length, int first, Report& report) {
    platform::SetTraceSink([](std::string_view) {});
    // A window that stays open keeps the graphics driver loaded, which leaves some memory each time it is.
    test::TestRuntime runtime;
    platform::Window window("driver", *runtime.stage, platform::Window::Kind::HEADLESS);
    const auto end = std::chrono::steady_clock::now() + length;
    report.round = first;
    do {
        Round(screen, report.round, report).Play();
        window.PollEvents();  // takes what the window of the round has left in the queue
        report.lastMemory = MeasureMemory();
        if (report.round - first < WARM_UP) report.firstMemory = report.lastMemory;
        ++report.round;
    } while (std::chrono::steady_clock::now() < end);
}

// Lets a game play with one screen, and watches it. False if it crashes, hangs or leaves memory behind.
bool Watch(const common::EnumRow<EGlintModuleDefinition>& screen, std::chrono::seconds length, int first) {
    auto* const report = static_cast<Report*>(
        mmap(nullptr, sizeof(Report), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    const pid_t game = fork();
    if (game == 0) {
        Play(screen.id, length, first, *report);
        std::_Exit(0);
    }
    int status = 0;
    waitpid(game, &status, 0);
    const int rounds = report->round - first;
    const double growth = (report->lastMemory - report->firstMemory) / std::max(rounds - WARM_UP, 1);
    const char* const fault = WIFSIGNALED(status) && WTERMSIG(status) == SIGALRM ? "is held up"
                              : status != 0                                      ? "ends"
                              : growth > ALLOWED_GROWTH                          ? "keeps memory"
                                                                                 : nullptr;
    std::cout << screen.enumName << ": " << report->messages << " messages in " << rounds
              << " rounds, memory from " << report->firstMemory / 1024 << " to " << report->lastMemory / 1024
              << " MB" << std::endl;
    if (fault)
        std::cout << "The game " << fault << ", at last after " << report->message << ": hostile 0 "
                  << screen.enumName << ' ' << report->round << std::endl;
    return !fault;
}

}  // namespace

int main(int count, char** arguments) {
    const std::chrono::seconds length(count > 1 ? std::atoi(arguments[1]) : 0);
    const std::string_view wanted = count > 2 ? arguments[2] : "";
    const int first = count > 3 ? std::atoi(arguments[3]) : 1;
    std::vector<common::EnumRow<EGlintModuleDefinition>> screens;
    for (const auto& screen : common::GetList<EGlintModuleDefinition>())
        if (wanted.empty() || wanted == screen.enumName) screens.push_back(screen);
    const auto watch = [&](unsigned number) {
        bool isGood = true;
        for (std::size_t i = number - 1; i < screens.size(); i += AT_A_TIME)
            isGood &= Watch(screens[i], length, first);
        return isGood;
    };
    return test::WatchSideBySide(AT_A_TIME, watch) ? 0 : 1;
}
