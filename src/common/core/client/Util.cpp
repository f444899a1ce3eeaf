/*
 * Turns the configuration document into a two-level map, section and then name, and answers
 * lookups from that map. ReadConfig fills it and GetVar only reads it, so a lookup made before the
 * reading finds nothing.
 */
#include "common/core/client/Util.hpp"

#include <algorithm>
#include <pugixml.hpp>

#include "common/core/launcher/LoadingAnalyser.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace common {

using tovra::Log;

void Util::ReadConfig(const pugi::xml_document& document) {
    for (const pugi::xml_node element : document.document_element().children()) {
        if (element.type() != pugi::node_element) continue;
        // Replaces the whole section, so a second element of the same name also discards the names
        // that only the first one had.
        const auto [section, isNewSection] = mSections.insert_or_assign(element.name(), Section());
        if (!isNewSection) mIsConfigValid = false;
        for (const pugi::xml_node variable : element.children()) {
            if (variable.type() != pugi::node_element) continue;
            const auto [name, isNewName] = section->second.insert_or_assign(
                variable.attribute("name").value(), variable.attribute("value").value());
            if (!isNewName) mIsConfigValid = false;
        }
    }
    // For an empty map all_of is true as well, so a document without any section is reported just
    // like one whose sections hold no values.
    const auto isEmpty = [](const auto& section) { return section.second.empty(); };
    if (std::ranges::all_of(mSections, isEmpty))
        LoadingAnalyser::GetInstance().PreciseError("MMMOG_XML_NoValueSet");
}

std::optional<std::string> Util::GetVar(const std::string& section, const std::string& name) const {
    const auto variables = mSections.find(section);
    if (variables == mSections.end()) {
        Log::Report("Util :: GetVar", "section:" + section + ", varName:" + name + " not found...");
        return std::nullopt;
    }
    const auto variable = variables->second.find(name);
    if (variable == variables->second.end()) return std::nullopt;
    return variable->second;
}

}  // namespace common
