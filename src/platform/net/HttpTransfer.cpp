/*
 * Carries one HTTP request on a libcurl handle, which the constructor sets up completely. While
 * bytes move, libcurl calls `OnPiece` and `OnProgress`; `Continue` watches for a standstill, and
 * `OnFinished` reports the outcome. The body is either passed on piece by piece or gathered in
 * `mBody` for the response, depending on whether the caller listens for data. Whatever the
 * handlers are told goes through the reporter, and so reaches them on the main thread.
 */
#include "platform/net/HttpTransfer.hpp"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "platform/data/Zlib.hpp"

namespace platform {

namespace {

// The largest body that is kept in memory: as much as the game would unpack. Without a limit, a server could
// fill the memory.
constexpr std::uint64_t MAX_BODY_SIZE = MAX_INFLATED_SIZE;

}  // namespace

HttpTransfer::HttpTransfer(HttpRequest request, const HttpHandlers& handlers, Reporter<HttpHandlers> reporter)
    : mRequest(std::move(request)),
      mReporter(std::move(reporter)),
      mReportsProgress(handlers.onProgress),
      mReportsData(handlers.onData) {
    CURL* const curl = Curl();
    curl_easy_setopt(curl, CURLOPT_URL, mRequest.url.c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    // What is posted holds secrets, which are for the server that was asked, and for no other.
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, mRequest.method == "GET" ? 1L : 0L);
    if (mRequest.url.starts_with("https:")) curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "https");
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, mError);

    using OnWrite = std::size_t (*)(char*, std::size_t, std::size_t, void*);
    // libcurl takes its options as untyped arguments, where a lambda wouldn't turn into a function
    // pointer by itself: hence the typed constant. The second argument is always 1, so the third
    // alone is the number of bytes.
    const OnWrite onWrite = [](char* data, std::size_t, std::size_t size, void* transfer) {
        const bool isTaken =
            static_cast<HttpTransfer*>(transfer)->OnPiece(std::as_bytes(std::span(data, size)));
        return isTaken ? size : 0;  // 0 breaks the transfer off
    };
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, onWrite);
    // libcurl keeps this pointer and the address of `mError`, so the transfer must stay where it
    // is in memory.
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
    // Turns down a body whose announced size is too large before any of it is read.
    if (!mReportsData)
        curl_easy_setopt(curl, CURLOPT_MAXFILESIZE_LARGE, static_cast<curl_off_t>(MAX_BODY_SIZE));

    const curl_xferinfo_callback onProgress = [](void* transfer, curl_off_t, curl_off_t received, curl_off_t,
                                                 curl_off_t sent) {
        static_cast<HttpTransfer*>(transfer)->OnProgress(received + sent);
        return 0;
    };
    curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, onProgress);
    curl_easy_setopt(curl, CURLOPT_XFERINFODATA, this);
    // Progress calls are off by default, and without them the time-out would never start.
    curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
    SetHeaders();
    SetBody();
}

void HttpTransfer::SetHeaders() {
    for (const auto& [name, value] : mRequest.headers)
        mHeaders.reset(curl_slist_append(mHeaders.release(), (name + ": " + value).c_str()));
    curl_easy_setopt(Curl(), CURLOPT_HTTPHEADER, mHeaders.get());
}

void HttpTransfer::SetBody() {
    if (mRequest.method == "GET") return;
    if (mRequest.method != "POST") throw std::invalid_argument("Not a request method: " + mRequest.method);
    // The size is given because the body may hold zero bytes, at which libcurl would otherwise end
    // it. The body isn't copied either, so `mRequest` must keep it unchanged.
    curl_easy_setopt(Curl(), CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(mRequest.body.size()));
    curl_easy_setopt(Curl(), CURLOPT_POSTFIELDS, reinterpret_cast<const char*>(mRequest.body.data()));
}

bool HttpTransfer::OnPiece(std::span<const std::byte> piece) {
    mReceived += piece.size();
    // The server needn't have told the size before.
    if (!mReportsData && mReceived > MAX_BODY_SIZE) return false;
    // The piece lies in libcurl's buffer, which is valid only during this call; both ways
    // therefore copy it.
    if (mReportsData)
        mReporter.Report([data = ByteArray(piece.begin(), piece.end())](const HttpHandlers& handlers) {
            handlers.onData(data);
        });
    else
        mBody.insert(mBody.end(), piece.begin(), piece.end());
    if (!mReportsProgress) return true;
    curl_off_t total = 0;
    curl_easy_getinfo(Curl(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);  // -1 if the length is unknown
    mReporter.Report([received = mReceived, total](const HttpHandlers& handlers) {
        // An unknown length is told as a total of 0, so a listener must not divide by it
        // unchecked.
        handlers.onProgress(received, static_cast<std::uint64_t>(std::max<curl_off_t>(total, 0)));
    });
    return true;
}

HttpResponse HttpTransfer::TakeResponse() {
    HttpResponse response{.body = std::move(mBody)};
    long status = 0;
    curl_easy_getinfo(Curl(), CURLINFO_RESPONSE_CODE, &status);
    response.status = static_cast<int>(status);
    const curl_header* header = nullptr;
    // With -1 only the headers of the last response are read, not those of redirects before it. A
    // name sent twice gives two entries.
    while ((header = curl_easy_nextheader(Curl(), CURLH_HEADER, -1, const_cast<curl_header*>(header))))
        response.headers.emplace_back(header->name, header->value);
    return response;
}

// libcurl calls this again and again, from the moment at which the request gets a connection. Before that the
// request waits for its turn, and its time-out does not run.
void HttpTransfer::OnProgress(curl_off_t moved) {
    // Only a changed byte count renews the time: with a time-out of 10 s, a byte at 9 s moves the
    // end to 19 s. A slow transfer may thus last far longer than its time-out.
    if (!mLastMove || moved != mMoved) mLastMove = Clock::now();
    mMoved = moved;
}

bool HttpTransfer::Continue(std::vector<curl_waitfd>&) {
    const bool hasTimeout = mRequest.timeout.count() > 0;
    // A time-out of 0 means none. The check for the end keeps the outcome from being reported
    // twice.
    if (!mIsFinished && hasTimeout && mLastMove && Clock::now() - *mLastMove >= mRequest.timeout)
        OnFinished(CURLE_OPERATION_TIMEDOUT);
    return !mIsFinished;
}

void HttpTransfer::OnFinished(CURLcode result) {
    mIsFinished = true;
    HttpResponse response;
    // An HTTP status such as 404 also counts as success here: it arrives in `status`, with `error`
    // left empty.
    if (result == CURLE_OK) {
        response = TakeResponse();
    } else {
        // libcurl's own message is more precise, but isn't there for every failure; the general
        // text for the code then stands in.
        response.error = *mError ? mError : curl_easy_strerror(result);
        response.isTimeout = result == CURLE_OPERATION_TIMEDOUT;
    }
    mReporter.ReportEnd(
        [response = std::move(response)](const HttpHandlers& handlers) { handlers.onComplete(response); });
}

}  // namespace platform
