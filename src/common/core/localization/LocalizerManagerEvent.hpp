// Tells that texts are there, or won't be.
#pragma once

#include <string>
#include <utility>

#include "platform/event/Event.hpp"

namespace common {

class LocalizerManagerEvent : public platform::Event {
public:
    static constexpr platform::EventType SECTION_READY = "on localization section ready";
    static constexpr platform::EventType LOAD_SECTION_FAILED = "on load localization section failed";
    static constexpr platform::EventType ALL_FILE_SECTION_LOADED = "ALL_FILE_SECTION_LOADED";

    explicit LocalizerManagerEvent(platform::EventType type, std::string sectionName = {})
        : Event(type), mSectionName(std::move(sectionName)) {}

    // Empty if the event is about the whole file.
    const std::string& SectionName() const { return mSectionName; }

private:
    std::string mSectionName;
};

}  // namespace common
