// Names the constraint that a message or a record breaks, as its exception does. Empty if it breaks none.
#pragma once

#include <stdexcept>
#include <string>

namespace test {

template <class Record>
std::string FaultOf(const Record& record) {
    try {
        record.Validate();
    } catch (const std::invalid_argument& fault) {
        return fault.what();
    }
    return "";
}

}  // namespace test
