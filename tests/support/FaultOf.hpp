// Names the constraint that a message or a record breaks, as its exception does. Empty if it breaks none.
//
//     FaultOf(request)
//     FaultOf([&] { dal.DoAmfRequest(request); })
#pragma once

#include <concepts>
#include <stdexcept>
#include <string>

namespace test {

template <std::invocable Action>
std::string FaultOf(const Action& action) {
    try {
        action();
    } catch (const std::invalid_argument& fault) {
        return fault.what();
    }
    return "";
}
template <class Record>
std::string FaultOf(const Record& record) {
    return FaultOf([&record] { record.Validate(); });
}

}  // namespace test
