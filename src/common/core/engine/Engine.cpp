/*
 * Starts the game as a queue of steps and takes it down again. Init publishes the engine and its
 * loader, then ProcessNextStep walks through STEPS: it closes the running step, launches the next
 * one, and either goes on by itself or waits until the step's callback calls it again. StepFailed
 * is the other way out and leaves the queue where it is. A watchdog timer, restarted by each sign
 * of progress, turns a step that stays silent into a failure. What one step creates, later ones
 * mostly find in the ManagerA registry, so the order of the list matters.
 */
#include "common/core/engine/Engine.hpp"

#include <boost/algorithm/string/join.hpp>
#include <chrono>
#include <pugixml.hpp>
#include <string_view>

#include "common/core/amf/Message.hpp"
#include "common/core/client/UpdateManager.hpp"
#include "common/core/client/Util.hpp"
#include "common/core/engine/DriftPeakProgressionEvent.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/engine/IProject.hpp"
#include "common/core/launcher/LoadingAnalyser.hpp"
#include "common/core/localization/ILocalizerManager.hpp"
#include "common/core/localization/LocalizerManagerEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/manager/ManagerEvent.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/files/FileSystem.hpp"
#include "platform/loop/Clock.hpp"
#include "platform/net/Network.hpp"
#include "tovraToolKit/date/DateUtil.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/io/InputManager.hpp"
#include "tovraToolKit/net/Loader.hpp"
#include "tovraToolKit/net/VersionningDB.hpp"
#include "tovraToolKit/security/RSAEncryption.hpp"
#include "tovraToolKit/util/ClassName.hpp"
#include "tovraToolKit/util/ZephyrPlayerInfo.hpp"

namespace common {

using platform::Make;
using tovra::ClassName;
using tovra::Log;
using tovra::VersionningDB;

namespace {

// The longest silence that the watchdog accepts, not a limit for the whole start-up.
constexpr double MAX_PROCESS_TIME = 30000;
constexpr int DEFAULT_DISPLAY_RATE = 60;

constexpr const char* FILE_VERSION_PATH = "config/fileversion.data";
constexpr const char* CONFIG_PATH = "config/mmog.xml";
constexpr const char* PUBLIC_KEY_PATH = "config/publickey.xml";
constexpr const char* ALL_LOCALIZATION_FILE = "localization_section.ace";
constexpr const char* LANG_ENGINE_SECTION = "engine";

// The two events of which one answers a step's question.
struct Answers {
    platform::EventType success;
    platform::EventType failure;

    // Listens for both outcomes, as the sender tells only one of them. Forget must get the same
    // handler, so that the listener for the outcome that didn't come goes as well.
    void Await(platform::EventDispatcher& sender, const platform::EventHandler& handler) const {
        sender.AddEventListener(success, handler);
        sender.AddEventListener(failure, handler);
    }
    void Forget(platform::EventDispatcher& sender, const platform::EventHandler& handler) const {
        sender.RemoveEventListener(success, handler);
        sender.RemoveEventListener(failure, handler);
    }
};
constexpr Answers MANAGER_INIT{ManagerEvent::INITIALIZATION_COMPLETE, ManagerEvent::INITIALIZATION_FAILED};
constexpr Answers SECTION_LOAD{LocalizerManagerEvent::SECTION_READY,
                               LocalizerManagerEvent::LOAD_SECTION_FAILED};

// Lets a browser fetch the file anew, once a minute at most.
std::string VersionQuery() {
    using namespace std::chrono;
    const auto now = tovra::DateUtil::GetLocalTime({platform::Runtime::Current().clock.CalendarNow()});
    const auto day = floor<days>(now);
    const year_month_day date(day);
    const hh_mm_ss time(now - day);
    const unsigned month = static_cast<unsigned>(date.month()) - 1;
    // The fifth of March at 9:07 local time ends in "_2_5_9_7" after the year: months count from 0
    // and nothing is padded. Within the same minute the address stays the same.
    return "?version=" + std::to_string(static_cast<int>(date.year())) + '_' + std::to_string(month) + '_' +
           std::to_string(static_cast<unsigned>(date.day())) + '_' + std::to_string(time.hours().count()) +
           '_' + std::to_string(time.minutes().count());
}

}  // namespace

struct Engine::Step {
    // After an AT_ONCE step, ProcessNextStep goes on by itself. A WHEN_ANSWERED step has to call
    // ProcessNextStep or StepFailed on its own, during run or later. An AT_ONCE step must not call
    // ProcessNextStep, or the queue would advance twice.
    enum Completion { AT_ONCE, WHEN_ANSWERED };

    void (Engine::*run)();  // null if the step does nothing in this game; it keeps its place in the log
    Completion completion;
    const char* description;

    std::string ToText() const { return std::string("[object Step] ") + description; }
};

// The order carries dependencies. The watchdog comes first, to time what follows. The
// configuration is read before InitServerCom, ProcessVariable, InitLang and InitGameLoop ask for
// its values, InitLang creates the localizer that LoadLocalizationFile uses, and managers are
// created before they are initialised. A step that does nothing still counts in the numbers that
// the log and the progress events show.
const std::vector<Engine::Step> Engine::STEPS = {
    {&Engine::CreateWatchDog, Step::AT_ONCE, "Create a watchdog timer."},
    {&Engine::RegisterExceptionDefinition, Step::AT_ONCE, "Register the exceptions class definition"},
    {&Engine::RegisterDefinition, Step::AT_ONCE,
     "Register class definition to be compiled with the engine. (generated code & more)."},
    {nullptr, Step::AT_ONCE, "Start listening to enter frame."},
    {&Engine::LoadDataVersioning, Step::WHEN_ANSWERED, "Load file version."},
    {&Engine::LoadConfigFile, Step::WHEN_ANSWERED, "load config file."},
    {&Engine::InitEncryption, Step::WHEN_ANSWERED, "Initialize encryption."},
    {&Engine::InitServerCom, Step::WHEN_ANSWERED, "Initialize ServerCom."},
    {&Engine::ProcessVariable, Step::AT_ONCE, "Process setting vars"},
    {nullptr, Step::AT_ONCE, "Process void zone token."},
    {&Engine::InitLang, Step::WHEN_ANSWERED,
     "Prestart localizer manager en load engine error message section."},
    {&Engine::InitGameLoop, Step::AT_ONCE,
     "Init the GameLoop and UpdateManager. (also Stop listening to enter frame.)"},
    {&Engine::LoadProject, Step::AT_ONCE, "Load the project."},
    {&Engine::LoadLocalizationFile, Step::WHEN_ANSWERED, "Load the localization file."},
    {&Engine::InstantiateManager, Step::AT_ONCE, "Instanciate all Managers."},
    {&Engine::InitManager, Step::WHEN_ANSWERED, "Initialize all Managers."},
    {&Engine::InstantiateAuthentification, Step::WHEN_ANSWERED,
     "Instantiate authentification method of the engine server com."},
    {&Engine::InitProject, Step::WHEN_ANSWERED, "Init the Project."},
    {&Engine::KillWatchDog, Step::AT_ONCE, "Kill the watchdog timer."},
};

void Engine::Init(ZephyrVarData launchParameters) {
    mZephyrVar = std::move(launchParameters);
    // The loader takes the hosts as a single text: a list of a and b becomes "a~b".
    mLoader = Make<tovra::Loader>(boost::join(mZephyrVar->cdnList, "~"));
    // A shared_ptr must already own the engine here, as shared_from_this throws without one. So
    // this can't move to the constructor.
    ManagerA::Engine.Set(std::static_pointer_cast<Engine>(shared_from_this()));
    ManagerA::LoaderManager.Set(mLoader);
    LoadingAnalyser::GetInstance().SetLoader(mLoader);
    ManagerA::Util.Set(std::make_shared<Util>());
    ProcessNextStep();
}

// Closes the running step and launches the one behind it. mStep is 0 before the first call and
// then the number of the running step, counted from 1, so its entry is STEPS[mStep - 1]. With 19
// steps, the call that closes the last one raises mStep to 20, which announces success instead of
// launching anything.
void Engine::ProcessNextStep() {
    KeepWatchDogAlive();
    LoadingAnalyser& analyser = LoadingAnalyser::GetInstance();
    // Reads mStep at the time of the call: before the increment it names the step that is done,
    // after it the one to launch.
    const auto report = [this](const std::string& what) {
        Log::Report("Engine::ProcessNextStep",
                    what + " Command " + std::to_string(mStep) + "/" + std::to_string(STEPS.size()) +
                        " - Description: " + STEPS[mStep - 1].ToText(),
                    Log::INFO);
    };
    const int stepCount = static_cast<int>(STEPS.size());
    if (mStep == 0) {
        Log::Report("Engine::ProcessNextStep", "Command Queue Begin!", Log::INFO);
        mStep = 1;
    } else {
        analyser.StepCompleted(ELoadingType::ENGINE, mStep, STEPS[mStep - 1].ToText());
        report("ProcessNextStep - COMPLETED");
        ++mStep;
        DispatchEvent(DriftPeakProgressionEvent(DriftPeakProgressionEvent::INIT_PROGRESS_EVENT,
                                                shared_from_this(), mStep, stepCount));
    }
    if (mStep > stepCount) {
        analyser.LoadingTypeCompleted(ELoadingType::ENGINE);
        Log::Report(ClassName(*this) + "::InitSuccess", "Engine Initialisation Success.", Log::INFO);
        Log::Report(ClassName(*this) + "/InitSuccess", "mInitFullyCompleted: true", Log::INFO);
        return DispatchEvent(EngineEvent(EngineEvent::INITIALIZATION_SUCCESS));
    }
    report("LAUNCH");
    // This reference is taken before the run because a step such as InitServerCom calls
    // ProcessNextStep from within it. By the time run returns, mStep may be several steps further,
    // and the test below must still look at the step launched here.
    const Step& step = STEPS[mStep - 1];
    if (step.run) (this->*step.run)();
    if (step.completion == Step::AT_ONCE) ProcessNextStep();
}

// Needs a running step, since it looks up STEPS[mStep - 1]. It doesn't raise mStep, so nothing
// further is launched from here. The event carries the same general code for each step; which one
// it was goes to the analyser.
void Engine::StepFailed() {
    LoadingAnalyser::GetInstance().StepError(ELoadingType::ENGINE, mStep, STEPS[mStep - 1].ToText());
    Log::Report(ClassName(*this) + "::InitFailed", "Engine Initialisation failed...", Log::CRITICAL);
    DispatchEvent(EngineEvent(EngineEvent::INITIALIZATION_FAILED, EEngineErrorCode::ERROR_FATAL_ERROR));
}

void Engine::CreateWatchDog() {
    mWatchDog = Make<platform::Timer>(MAX_PROCESS_TIME, 1,
                                      platform::Callback<void()>(this, &Engine::OnWatchDogEvent));
    mWatchDog->Start();
}

void Engine::KeepWatchDogAlive() {
    // There is no timer before the first step creates it, nor after it has fired or been killed.
    if (mWatchDog) mWatchDog->Restart();
}

void Engine::OnWatchDogEvent() {
    // With the timer gone, KeepWatchDogAlive does nothing, so a late answer can't start the
    // countdown again.
    mWatchDog.reset();
    StepFailed();
}

// Comes last in the list, so that the steps before it are all timed and nothing can fire once the
// engine has announced its success.
void Engine::KillWatchDog() { mWatchDog.reset(); }

void Engine::RegisterExceptionDefinition() {
    RegisterException();
    RegisterChannelMessages();
}

// Without this database the game runs, too: only the sizes of files are unknown before they are loaded.
void Engine::LoadDataVersioning() {
    // Both ways of loading end here, with nothing if the file couldn't be had. Each outcome leads
    // to the next step.
    const auto read = [this](const std::optional<platform::ByteArray>& content) {
        std::optional<VersionningDB> database = content ? VersionningDB::Read(*content) : std::nullopt;
        if (!database)
            Log::Report(ClassName(*this) + "::OnLoadVersionningComplete",
                        !content           ? "Failed to load fileversion.data. ioError"
                        : content->empty() ? "Invalid versioning file"
                                           : "Unable to uncompress versioning file",
                        Log::ERROR);
        // Set after a failure too, then with an empty database, so that users of the registry find
        // an object in either case.
        ManagerA::VersionningDB.Set(
            std::make_shared<VersionningDB>(std::move(database).value_or(VersionningDB())));
        mLoader->SetVersionning(ManagerA::VersionningDB.Get());
        ProcessNextStep();
    };
    if (!tovra::ZephyrPlayerInfo::isEmbeded)
        return platform::Runtime::Current().files.ReadLater(platform::Folder::APPLICATION, FILE_VERSION_PATH,
                                                            {this, read});
    const std::string& host = mLoader->BasePath();
    // Adds a slash only where one is missing: "host/game" becomes
    // "host/game/config/fileversion.data". An empty host gets none, as that would turn the
    // relative path into an absolute one.
    const char* const separator = host.size() > 1 && !host.ends_with('/') ? "/" : "";
    platform::Runtime::Current().network.Send(
        {.url = host + separator + FILE_VERSION_PATH + VersionQuery()},
        {.onComplete = {this, [read](const platform::HttpResponse& response) {
                            // An unsuccessful answer may still have a body, such as an error page,
                            // so it is dropped here instead of being read as a database.
                            read(response.IsOk() ? std::optional(response.body) : std::nullopt);
                        }}});
}

void Engine::LoadConfigFile() {
    const auto read = [this](const tovra::XmlDocument& document) {
        // Unlike the version file, the configuration can't be done without: later steps take the
        // server, the language and the frame rate from it.
        if (!document) return StepFailed();
        ManagerA::Util->ReadConfig(*document);
        ProcessNextStep();
    };
    mLoader->LoadXML(CONFIG_PATH, {this, read}, {.isForeground = true});
}

void Engine::InitEncryption() {
    ManagerA::RSA.Set(std::make_shared<tovra::RSAEncryption>());
    const auto read = [this](const tovra::XmlDocument& document) {
        // Without a document this is a null node, for which pugixml's child_value gives empty
        // texts. So a missing document takes the same path as a key that is refused, and only the
        // log tells them apart.
        const pugi::xml_node key = document ? document->document_element() : pugi::xml_node();
        if (ManagerA::RSA->SetPublicKey(key.child_value("Modulus"), key.child_value("Exponent")))
            return ProcessNextStep();
        Log::Report(ClassName(*this) + "::OnPublicKeyLoaded",
                    document ? "Error while casting the loaded XML file."
                             : "Error while parsing the loaded XML file.",
                    Log::ERROR);
        StepFailed();
    };
    mLoader->LoadXML(PUBLIC_KEY_PATH, {this, read}, {});
}

void Engine::InitServerCom() {
    ManagerA::EngineCom.Set(CreateServerCom());
    // The result is known at once, yet the step is listed as WHEN_ANSWERED: that leaves the choice
    // between going on and failing to this method.
    if (ManagerA::EngineCom->Init(ManagerA::Util->GetVar("engine", "server").value_or("")))
        ProcessNextStep();
    else
        StepFailed();
}

// Not a step of the list. A game whose factory gives no such channel stops at the null test. The
// event goes out before Init, so that listeners can attach themselves to the channel before it
// starts.
void Engine::InitPvpServerCom(const std::string& technology) {
    ManagerA::PvpEngineCom.Set(CreatePvpServerCom());
    if (!ManagerA::PvpEngineCom) return;
    DispatchEvent(EngineEvent(EngineEvent::PVP_SERVER_COM_READY));
    ManagerA::PvpEngineCom->Init(technology);
}

void Engine::ProcessVariable() {
    // A language that is already set takes precedence over the configured default.
    if (!mLang) mLang = ManagerA::Util->GetVar("engine", "default_lang");
}

void Engine::InitLang() {
    mLocalizer = CreateLocalizer();
    ManagerA::SetManager(ILocalizerManager::DEFINITION, mLocalizer);
    // An empty text counts as set in ProcessVariable but isn't passed on, so the localizer keeps
    // the language it has.
    if (mLang && !mLang->empty()) mLocalizer->SetLanguage(*mLang);
    // The listeners come before Init, since an answer given during that call would otherwise be
    // missed.
    MANAGER_INIT.Await(*mLocalizer, {this, &Engine::OnLocalizerInit});
    mLocalizer->Init();
}

// The first half of the step. It goes on with the engine's section of texts, and only
// OnEngineSectionLoaded ends the step.
void Engine::OnLocalizerInit(ManagerEvent& event) {
    MANAGER_INIT.Forget(*mLocalizer, {this, &Engine::OnLocalizerInit});
    if (!event.Success()) return StepFailed();
    SECTION_LOAD.Await(*mLocalizer, {this, &Engine::OnEngineSectionLoaded});
    mLocalizer->LoadSection(LANG_ENGINE_SECTION);
}

// Both outcomes lead on: the section holds the texts for engine errors, and the start-up can do
// without them.
void Engine::OnEngineSectionLoaded(LocalizerManagerEvent& event) {
    SECTION_LOAD.Forget(*mLocalizer, {this, &Engine::OnEngineSectionLoaded});
    if (event.Type() == LocalizerManagerEvent::LOAD_SECTION_FAILED)
        Log::Report(ClassName(*this) + "::InitFailed",
                    "Non-essential initialisation step failed. Ignore and continue init.", Log::ERROR);
    ProcessNextStep();
}

void Engine::InitGameLoop() {
    const int rate =
        platform::LeadingInteger(ManagerA::Util->GetVar("client", "ZephyrTargetFPS").value_or(""));
    // Registered with this priority, the keys are read before anyone asks for them.
    UpdateManager::GetInstance().RegisterForUpdate({platform::UNOWNED, &tovra::InputManager::Update},
                                                   INT32_MAX);
    mGameLoop = Make<GameLoop>(UpdateManager::GetInstance());
    mGameLoop->Start(rate > 0 ? rate : DEFAULT_DISPLAY_RATE);
}

// Waits for a single event with no counterpart for failure. If it doesn't come, the watchdog ends
// the step.
void Engine::LoadLocalizationFile() {
    mLocalizer->AddEventListener(LocalizerManagerEvent::ALL_FILE_SECTION_LOADED,
                                 {this, &Engine::OnLocalizationFileLoaded});
    mLocalizer->LoadAllSectionFile(ALL_LOCALIZATION_FILE);
}

void Engine::OnLocalizationFileLoaded() {
    mLocalizer->RemoveEventListener(LocalizerManagerEvent::ALL_FILE_SECTION_LOADED,
                                    {this, &Engine::OnLocalizationFileLoaded});
    ProcessNextStep();
}

void Engine::InstantiateManager() {
    const std::string owner = ClassName(*this) + "::InstantiateManager";
    for (const ManagerDefinition& definition : ManagerA::Definitions()) {
        const std::string className(definition.ClassName());
        // A manager that was set earlier, as InitLang does with the localizer, stays instead of
        // being replaced by a fresh one.
        if (ManagerA::HasManager(definition.name)) continue;
        // A definition that is disabled or has no factory is only logged. The step goes on, and
        // InitManager passes over the name because it has no manager.
        if (!definition.isEnabled) {
            Log::Report(owner, className + " is disabled ***", Log::INFO);
        } else if (!definition.create) {
            Log::Report(owner,
                        "definition \"" + className + "\" is not present in the current ApplicationDomain.",
                        Log::ERROR);
        } else {
            const auto manager = definition.create();
            Log::Report(
                ClassName(*manager) + "::Constructor --> Instanciating a " +
                    (definition.gameClass.empty() ? "core manager:" : "project specific manager child:"),
                className, Log::INFO);
            ManagerA::SetManager(definition.name, manager);
        }
    }
}

// Asks the managers one after the other without waiting in between; the answers may come during
// Init or later, in any order. Say A answers at once and B later: the count goes from 1 to 2 for
// A, back to 1, to 2 for B, to 1 at the end of the loop, and to 0 with B's answer, which ends the
// step.
void Engine::InitManager() {
    mManagersToInit = 1;  // this loop counts as one, so that the step can't end before all managers are asked
    for (const ManagerDefinition& definition : ManagerA::Definitions()) {
        if (!ManagerA::HasManager(definition.name)) continue;
        AbstractManager& manager = *ManagerA::GetManager(definition.name);
        if (manager.IsInit()) continue;
        ++mManagersToInit;
        // Counted and listened to before Init, so that a manager which answers within that call is
        // already accounted for.
        MANAGER_INIT.Await(manager, {this, &Engine::OnManagerInit});
        manager.Init();
    }
    CountInitialisedManager();
}

void Engine::OnManagerInit(ManagerEvent& event) {
    // One handler serves all the managers, so the sender is taken from the event.
    MANAGER_INIT.Forget(*event.Target(), {this, &Engine::OnManagerInit});
    // A failure restarts the time as well, so the limit applies to the gap between two answers and
    // not to the whole step.
    KeepWatchDogAlive();
    if (event.Success()) return CountInitialisedManager();
    // A manager that fails leaves the step open, until the watchdog ends it.
    Log::Report(ClassName(*this) + "::OnManagerInit", event.ToText(), Log::ERROR);
}

void Engine::CountInitialisedManager() {
    if (--mManagersToInit == 0) ProcessNextStep();
}

void Engine::InstantiateAuthentification() {
    if (ManagerA::EngineCom->InitializeAuthentication())
        ProcessNextStep();
    else
        StepFailed();
}

void Engine::InitProject() {
    // Without a project there is nothing to wait for, and the step ends at once.
    if (!mProject) return ProcessNextStep();
    mProject->AddEventListener(DriftPeakProgressionEvent::INIT_PROGRESS_EVENT,
                               {this, &Engine::OnProjectProgress});
    mProject->AwaitEvent({DriftPeakProgressionEvent::INIT_COMPLETED_EVENT},
                         {this, &Engine::OnProjectComplete});
    mProject->Init();
}

// Hands the project's event on as it is, so its numbers count the project's steps; Scope tells
// listeners whose they are. Each one also restarts the watchdog, which lets a project take longer
// in total than a single step may.
void Engine::OnProjectProgress(DriftPeakProgressionEvent& event) {
    KeepWatchDogAlive();
    DispatchEvent(event);
}

void Engine::OnProjectComplete() {
    mProject->RemoveEventListener(DriftPeakProgressionEvent::INIT_PROGRESS_EVENT,
                                  {this, &Engine::OnProjectProgress});
    ProcessNextStep();
}

// First ends what calls into the game by itself: the timer, the loop and the update targets. The
// channels follow while the registry still leads to them, then the registry with its managers, and
// last the loader, which the engine holds through a pointer of its own. The null tests allow this
// at any stage of the start-up.
void Engine::Dispose() {
    const auto keepAlive = shared_from_this();  // the registry may be the last to hold the engine
    mWatchDog.reset();
    if (mGameLoop) mGameLoop->Stop();
    UpdateManager::GetInstance().Dispose();
    if (ManagerA::PvpEngineCom) ManagerA::PvpEngineCom->Dispose();
    if (ManagerA::EngineCom) ManagerA::EngineCom->Dispose();
    ManagerA::Dispose();
    if (mLoader) mLoader->Dispose();
}

}  // namespace common
