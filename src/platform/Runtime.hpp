// The services that the machine gives the running game: time, frames, workers, files, network, chance,
// tweens and sound; and which installation this is.
//
// One set is in force at a time: the real ones in the game, fakes in the tests. What needs a service takes it
// from `Runtime::Current()` when it needs it.
#pragma once

#include <string>

namespace platform {

class Clock;
class FileSystem;
class Fonts;
class MainLoop;
class Network;
class RandomSource;
class Sounds;
class Stage;
class Tweens;
class Workers;

struct Runtime {
    Clock& clock;
    MainLoop& loop;
    Workers& workers;
    FileSystem& files;
    Network& network;
    RandomSource& random;
    Tweens& tweens;
    Sounds& sounds;
    Fonts& fonts;
    Stage& stage;
    const std::string& installation;  // names this installation of the game; see `FindInstallation`

    // The runtime in force. Throws when there is none.
    static Runtime& Current();
};

// Puts a runtime in force for as long as it lives.
class RuntimeScope {
public:
    explicit RuntimeScope(Runtime& runtime);
    ~RuntimeScope();
    RuntimeScope(const RuntimeScope&) = delete;
    RuntimeScope& operator=(const RuntimeScope&) = delete;

private:
    Runtime* mPrevious;
};

}  // namespace platform
