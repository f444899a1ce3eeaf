// The configuration, "config/mmog.xml": texts by section and name. The engine reads it once, at start-up.
//
// Each caller makes of a text what it needs; a switch is on only when it reads "true".
#pragma once

#include <map>
#include <optional>
#include <string>

namespace pugi {
class xml_document;
}

namespace common {

class Util {
public:
    void ReadConfig(const pugi::xml_document& document);
    // False if a section, or a name within its section, came twice. Then the later one counts.
    bool IsConfigValid() const { return mIsConfigValid; }

    // Nothing if there is no such section or name. That is not the same as an empty text.
    std::optional<std::string> GetVar(const std::string& section, const std::string& name) const;

private:
    using Section = std::map<std::string, std::string>;

    std::map<std::string, Section> mSections;
    bool mIsConfigValid = true;
};

}  // namespace common
