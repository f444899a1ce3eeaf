// Players may write whatever they want.
#pragma once

#include "driftpeak/core/dictionary/validator/AbstractDictionary.hpp"

namespace driftpeak::core {

class FreeChatDictionary : public AbstractDictionary {
public:
    using AbstractDictionary::AbstractDictionary;

    bool ValidateTextMessage(const std::string&) const override { return true; }
};

}  // namespace driftpeak::core
