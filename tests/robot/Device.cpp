/*
 * Carries the game's storage and calendar time from one run to the next, and gives the game a
 * network without real connections. OnEnd copies the runtime's storage folder to the device and
 * notes the time; OnStart puts both into the next runtime. Requests and connections are answered
 * through the main loop, and the device's online flag at that moment decides whether they succeed.
 */
#include "robot/Device.hpp"

#include "platform/base/Bytes.hpp"

namespace robot {

namespace fs = std::filesystem;

namespace {

// Replaces a folder by a copy of another one. Tries again if that fails, as the game may rename a file
// meanwhile.
void Replace(const fs::path& folder, const fs::path& source) {
    constexpr int TRIES = 20;
    std::error_code fault;
    for (int i = 0; i < TRIES; ++i) {
        // The old folder goes first on each try: without an overwrite option, copying onto files
        // that exist is an error, so the remains of a half-made copy would make the next try fail.
        fs::remove_all(folder);
        fs::copy(source, folder, fs::copy_options::recursive, fault);
        if (!fault) return;
    }
    throw fs::filesystem_error("The storage can't be copied", source, folder, fault);
}

class DeviceNetwork : public platform::Network {
public:
    // The flag is kept as a reference, so a change on the device reaches a network already in use.
    // The device must outlive it.
    DeviceNetwork(platform::MainLoop& loop, test::GameServer& server, const bool& isOnline)
        : mLoop(loop), mServer(server), mIsOnline(isOnline) {}

    std::shared_ptr<platform::NetworkCall> Send(platform::HttpRequest request,
                                                platform::HttpHandlers handlers) override {
        return Answer([this, request = std::move(request), handlers = std::move(handlers)] {
            handlers.onComplete(mIsOnline ? AnswerTo(request) : platform::HttpResponse{.error = "Offline"});
        });
    }

    std::shared_ptr<platform::SocketConnection> Connect(const std::string&, std::uint16_t,
                                                        std::chrono::milliseconds,
                                                        platform::SocketHandlers handlers) override {
        return Answer([this, handlers = std::move(handlers)] {
            if (mIsOnline)
                handlers.onConnect();
            else
                handlers.onEnd(platform::SocketEnd::FAILED);
        });
    }

private:
    struct Call : platform::SocketConnection {
        bool isCancelled = false;
        void Cancel() override { isCancelled = true; }
        void Send(std::span<const std::byte>) override {}
    };

    std::shared_ptr<Call> Answer(std::function<void()> answer) {
        auto call = std::make_shared<Call>();
        // The closure shares ownership of the call, so the answer still comes if the caller drops
        // its handle. Cancel prevents it if it comes first.
        mLoop.Post([call, answer = std::move(answer)] {
            if (!call->isCancelled) answer();
        });
        return call;
    }

    // Every request that is posted goes to the stand-in game server. Any other address isn't found.
    platform::HttpResponse AnswerTo(const platform::HttpRequest& request) const {
        if (request.method != "POST") return {.status = 404};
        const std::string answer = mServer.Respond(platform::AsText(request.body));
        return {.status = 200, .body = platform::ToBytes(answer)};
    }

    platform::MainLoop& mLoop;
    test::GameServer& mServer;
    const bool& mIsOnline;
};

}  // namespace

Device::~Device() {
    std::error_code ignored;
    fs::remove_all(mFolder, ignored);
}

test::NetworkFactory Device::Network() {
    return
        [this](platform::MainLoop& loop) { return std::make_unique<DeviceNetwork>(loop, mServer, isOnline); };
}

void Device::OnStart(test::TestRuntime& runtime) const {
    // Before the first OnEnd there is no storage folder to copy, and Replace would throw.
    if (IsNew()) return;
    Replace(runtime.StorageFolder(), mStorage);
    runtime.clock.SetCalendar(mTime);
}

void Device::OnEnd(const test::TestRuntime& runtime) {
    Replace(mStorage, runtime.StorageFolder());
    mTime = runtime.clock.CalendarNow();
}

// The time isn't part of the backup, so Restore leaves mTime as it is.
void Device::BackUp() const { Replace(mBackup, mStorage); }
void Device::Restore() const { Replace(mStorage, mBackup); }

}  // namespace robot
