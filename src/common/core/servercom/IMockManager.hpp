// Who answers requests when the game server is part of the game itself: the transport "Mock" asks it.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

#include "common/core/amf/Message.hpp"
#include "common/core/manager/AbstractManager.hpp"

namespace common {

struct MockResponse {
    std::shared_ptr<const platform::Record> mockedData;  // the answer; null for a request that has none
    std::uint32_t delay = 0;                             // in milliseconds
};

// Answers that are prepared, to see how the game takes what a server may say: a refusal, say. Each is given
// once, in place of the server's own.
class MockSession {
public:
    void AddElement(MockResponse element) { mElements.push_back(std::move(element)); }
    // The first one that answers this request, by their names: "PingResponse" answers "PingRequest". Without
    // data if there is none.
    MockResponse RetrieveException(const AbstractRequest& request);

private:
    std::vector<MockResponse> mElements;
};

class IMockManager : public AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.mock::MockManager";

    virtual MockResponse GetMessageResponse(const AbstractRequest& request) = 0;
    MockSession& Session() { return mSession; }

private:
    MockSession mSession;
};

}  // namespace common
