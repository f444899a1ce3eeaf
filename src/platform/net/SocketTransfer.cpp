/*
 * Lets libcurl find the host and connect, then takes a copy of the socket and moves the bytes
 * itself. OnFinished switches from one stage to the other; until then mSocket is -1 and data to
 * send gathers in mPending. From then on Continue flushes that buffer, reads one piece and names
 * the events to wait for. A failure or a close by the peer goes through End, after which Continue
 * returns false and the network thread drops the transfer.
 */
#include "platform/net/SocketTransfer.hpp"

#include <sys/socket.h>
#include <unistd.h>

#include <array>
#include <cerrno>
#include <utility>

namespace platform {

SocketTransfer::SocketTransfer(const std::string& host, std::uint16_t port, std::chrono::milliseconds timeout,
                               Reporter<SocketHandlers> reporter)
    : mReporter(std::move(reporter)) {
    const std::string url = "http://" + host + ":" + std::to_string(port);
    curl_easy_setopt(Curl(), CURLOPT_URL, url.c_str());
    curl_easy_setopt(Curl(), CURLOPT_CONNECT_ONLY, 1L);
    curl_easy_setopt(Curl(), CURLOPT_PROXY, "");
    curl_easy_setopt(Curl(), CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(timeout.count()));
}

SocketTransfer::~SocketTransfer() {
    if (mSocket >= 0) close(mSocket);
}

void SocketTransfer::OnFinished(CURLcode result) {
    if (result != CURLE_OK)
        return End(result == CURLE_OPERATION_TIMEDOUT ? SocketEnd::TIMED_OUT : SocketEnd::FAILED);
    // libcurl closes its own socket, and would also close an idle one while it is in use here.
    curl_socket_t connected = CURL_SOCKET_BAD;
    curl_easy_getinfo(Curl(), CURLINFO_ACTIVESOCKET, &connected);
    // The copy shares the non-blocking mode that libcurl gave the socket. Both send and recv rely
    // on it to return EAGAIN instead of holding up the thread.
    mSocket = dup(connected);
    if (mSocket < 0) return End(SocketEnd::FAILED);
    mReporter.Report([](const SocketHandlers& handlers) { handlers.onConnect(); });
}

bool SocketTransfer::Continue(std::vector<curl_waitfd>& sockets) {
    if (mSocket >= 0) {
        if (!mIsEnded) SendPending();
        if (!mIsEnded) Receive();
        // Asking for POLLOUT with nothing to send would end the wait at once, as an idle socket is
        // usually writable.
        const int events = mPending.empty() ? CURL_WAIT_POLLIN : CURL_WAIT_POLLIN | CURL_WAIT_POLLOUT;
        if (!mIsEnded) sockets.push_back({mSocket, static_cast<short>(events), 0});
    }
    return !mIsEnded;
}

void SocketTransfer::Send(std::span<const std::byte> data) {
    mPending.insert(mPending.end(), data.begin(), data.end());
    // Sent at once, so that the data still leaves when the connection is closed right after.
    if (mSocket >= 0 && !mIsEnded) SendPending();
}

void SocketTransfer::SendPending() {
    if (mPending.empty()) return;
    const ssize_t sent = send(mSocket, mPending.data(), mPending.size(), MSG_NOSIGNAL);
    if (sent >= 0)
        mPending.erase(mPending.begin(), mPending.begin() + sent);
    else if (errno != EAGAIN)
        End(SocketEnd::FAILED);
}

void SocketTransfer::Receive() {
    // A round takes at most 65536 bytes. Whatever is left keeps the socket readable, so the next
    // poll returns at once.
    std::array<std::byte, 65536> buffer;
    const ssize_t received = recv(mSocket, buffer.data(), buffer.size(), 0);
    if (received > 0)
        mReporter.Report([data = ByteArray(buffer.begin(), buffer.begin() + received)](
                             const SocketHandlers& handlers) { handlers.onData(data); });
    else if (received == 0)
        End(SocketEnd::CLOSED);
    else if (errno != EAGAIN)
        End(SocketEnd::FAILED);
}

void SocketTransfer::End(SocketEnd end) {
    mIsEnded = true;
    mReporter.ReportEnd([end](const SocketHandlers& handlers) { handlers.onEnd(end); });
}

}  // namespace platform
