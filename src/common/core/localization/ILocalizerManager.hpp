// What the engine needs of the game's texts. Screens use `LocalizerManager` itself.
#pragma once

#include <string>
#include <string_view>

#include "common/core/manager/AbstractManager.hpp"

namespace common {

class ILocalizerManager : public AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.resource::LocalizerManager";

    // Takes a language code, such as "en". Call it before the file is loaded.
    virtual void SetLanguage(std::string code) = 0;
    // Answers with `LocalizerManagerEvent::ALL_FILE_SECTION_LOADED`, or `LOAD_SECTION_FAILED`.
    virtual void LoadAllSectionFile(const std::string& fileName) = 0;
    // Answers with `LocalizerManagerEvent::SECTION_READY`, or `LOAD_SECTION_FAILED`.
    virtual void LoadSection(const std::string& section) = 0;

    // Gives the key itself if there is no such text.
    virtual std::string GetString(std::string_view section, std::string_view key) = 0;
};

}  // namespace common
