// The base of every manager's events: says whether an operation succeeded.
#pragma once

#include <cstdint>
#include <string>

#include "platform/event/Event.hpp"

namespace util {

class GenericEvent : public platform::Event {
public:
    static constexpr std::int32_t CODE_SUCCESS = 0;
    static constexpr std::int32_t CODE_FAILURE = 1;

    explicit GenericEvent(platform::EventType type) : Event(type) {}

    bool Success() const { return mSuccess; }
    void SetSuccess(bool success) { mSuccess = success; }

    // The code is -1 until one is set. Setting it also sets `Success`.
    std::int32_t ReturnCode() const { return mReturnCode; }
    void SetReturnCode(std::int32_t code);

    // The event as a text for logs: [ShopEvent type="…" Success=true ReturnCode=0]
    virtual std::string ToText() const;

protected:
    // Events with codes of their own say here which of them mean success.
    virtual bool IsSuccess(std::int32_t code) const;

private:
    bool mSuccess = false;
    std::int32_t mReturnCode = -1;
};

}  // namespace util
