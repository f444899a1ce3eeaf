/*
 * Starts HTTP requests and socket connections, and gives the caller an object to control them by.
 * The handlers go into the register and the transfer to the network thread, which reaches the
 * handlers through a `Reporter`. The caller's object holds both weakly, and tells by the handlers
 * whether the call is still under way.
 */
#include "platform/net/CurlNetwork.hpp"

#include <SDL_misc.h>

#include <utility>

#include "platform/net/HttpTransfer.hpp"
#include "platform/net/SocketTransfer.hpp"

namespace platform {

namespace {

// What a caller holds of its call. The call's handlers live as long as both this and the network.
template <class Face, class Kind>
class Call : public Face {
public:
    Call(CallRegister& calls, NetworkThread& thread, std::weak_ptr<const void> handlers,
         std::weak_ptr<Kind> transfer)
        : mCalls(calls), mThread(thread), mHandlers(std::move(handlers)), mTransfer(std::move(transfer)) {}

    void Cancel() override {
        // Handlers that are gone mean that the call has ended, or the network itself; the
        // references to the register and the thread may then be dead, so this check comes first.
        const auto handlers = mHandlers.lock();
        if (!handlers) return;
        // From here on, reports already waiting in the loop find no handlers either.
        mCalls.Remove(handlers);
        mThread.Stop(mTransfer);
    }

protected:
    CallRegister& mCalls;
    NetworkThread& mThread;
    const std::weak_ptr<const void> mHandlers;
    const std::weak_ptr<Kind> mTransfer;
};

using HttpCall = Call<NetworkCall, HttpTransfer>;

class SocketCall : public Call<SocketConnection, SocketTransfer> {
public:
    using Call::Call;

    void Send(std::span<const std::byte> data) override {
        if (mHandlers.expired()) return;
        // The span only borrows the caller's bytes, so the posted function takes a copy.
        mThread.Post([transfer = mTransfer, content = ByteArray(data.begin(), data.end())] {
            if (const auto connection = transfer.lock()) connection->Send(content);
        });
    }
};

}  // namespace

std::shared_ptr<NetworkCall> CurlNetwork::Send(HttpRequest request, HttpHandlers handlers) {
    // The transfer gets only a weak hold on the handlers: without the register they would end as
    // this method returns.
    const auto added = mCalls.Add(std::move(handlers));
    const auto transfer = std::make_shared<HttpTransfer>(std::move(request), *added,
                                                         Reporter<HttpHandlers>(mLoop, mCalls, added));
    mThread.Start(transfer);
    return std::make_shared<HttpCall>(mCalls, mThread, added, transfer);
}

std::shared_ptr<SocketConnection> CurlNetwork::Connect(const std::string& host, std::uint16_t port,
                                                       std::chrono::milliseconds timeout,
                                                       SocketHandlers handlers) {
    const auto added = mCalls.Add(std::move(handlers));
    const auto transfer =
        std::make_shared<SocketTransfer>(host, port, timeout, Reporter<SocketHandlers>(mLoop, mCalls, added));
    mThread.Start(transfer);
    return std::make_shared<SocketCall>(mCalls, mThread, added, transfer);
}

bool CurlNetwork::OpenWebPage(const std::string& address) { return SDL_OpenURL(address.c_str()) == 0; }

}  // namespace platform
