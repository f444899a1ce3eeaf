#include "common/core/servercom/NetworkUtil.hpp"

#include <curl/curl.h>

#include "platform/Runtime.hpp"
#include "platform/base/Handle.hpp"
#include "platform/base/Text.hpp"
#include "platform/loop/MainLoop.hpp"

namespace common {

namespace {

constexpr std::chrono::milliseconds TIMEOUT_TIME(5000);

std::string ReadPart(CURLU* url, CURLUPart part) {
    char* text = nullptr;
    if (curl_url_get(url, part, &text, CURLU_DEFAULT_PORT) != CURLUE_OK) return {};
    const platform::Handle<char, curl_free> owned(text);
    return text;
}

}  // namespace

NetworkUtil::~NetworkUtil() {
    if (mSocket) mSocket->Cancel();
}

void NetworkUtil::Try(const std::string& url) {
    if (mSocket) return;
    const platform::Handle<CURLU, curl_url_cleanup> parts(curl_url());
    curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), 0);
    const std::string host = ReadPart(parts.get(), CURLUPART_HOST);
    const int port = platform::LeadingInteger(ReadPart(parts.get(), CURLUPART_PORT));
    if (host.empty()) {
        platform::Runtime::Current().loop.CallLater(
            0, {this, [this] { OnResult(NetworkUtilEvent::NETWORK_NOT_WORKING); }});
        return;
    }
    mSocket = platform::Runtime::Current().network.Connect(
        host, static_cast<std::uint16_t>(port), TIMEOUT_TIME,
        {.onConnect = {this, [this] { OnResult(NetworkUtilEvent::NETWORK_WORKING); }},
         .onEnd = {this, [this](platform::SocketEnd) { OnResult(NetworkUtilEvent::NETWORK_NOT_WORKING); }}});
}

void NetworkUtil::OnResult(platform::EventType result) {
    if (mSocket) std::exchange(mSocket, nullptr)->Cancel();
    DispatchEvent(NetworkUtilEvent(result));
}

}  // namespace common
