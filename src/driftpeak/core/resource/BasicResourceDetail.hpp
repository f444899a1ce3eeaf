// A text as the server sends it within other records, with where it comes from.
#pragma once

#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::core {

struct BasicResourceDetail : platform::Record {
    RECORD(BasicResourceDetail)
    double resourceId = platform::UNSET;
    std::string staticId;
    std::int32_t apiId = 0;
    std::string context;
    std::int32_t xmlGroupId = 0;
    std::int32_t maximumLenght = 0;
    std::string resourceDetailCultureCode;
    std::int32_t resourceDetailStatusId = 0;
    std::string string;
};

void RegisterResourceRecords();

}  // namespace driftpeak::core
