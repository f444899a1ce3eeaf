// Who answers requests when the game server is part of the game itself: the transport "Mock" asks it.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>

#include "common/core/amf/Message.hpp"
#include "common/core/manager/AbstractManager.hpp"

namespace common {

struct MockResponse {
    std::shared_ptr<const platform::Record> mockedData;  // the answer; null for a request that has none
    std::uint32_t delay = 0;                             // in milliseconds
};

class IMockManager : public AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.mock::MockManager";

    virtual MockResponse GetMessageResponse(const AbstractRequest& request) = 0;
};

}  // namespace common
