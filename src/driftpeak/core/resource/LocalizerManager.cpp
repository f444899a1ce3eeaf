/*
 * Loads all the localisation sections from one compressed file and answers text lookups from them.
 * LoadAllSectionFile requests the file; its content is inflated, decoded and stored section by
 * section under lower-case names, and an event tells the outcome. The lookups go through
 * FindSection, which logs an unknown section, and then ask that section's finder. Where a text is
 * missing, the caller gets the key or the id to show instead. Substitution tags are applied to the
 * text found, at each call that asks for it.
 */
#include "driftpeak/core/resource/LocalizerManager.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/localization/LocalizerManagerEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Text.hpp"
#include "platform/data/Zlib.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/util/StringUtil.hpp"

namespace driftpeak::core {

using common::LocalizerManagerEvent;
using common::ManagerA;
using tovra::Log;

namespace {

constexpr std::string_view PREFIX_SECTION = "LOCALIZATION SECTION:";

}  // namespace

std::string LocalizerManager::GetLanguagePath() const {
    if (const auto path = ManagerA::Util->GetVar("lang", mLanguage)) return *path;
    Log::Report("LocalizerManager::GetLanguagePath", "Path for the language not found: " + mLanguage,
                Log::WARNING);
    // The fallback is the path named "default", and an empty string if that is missing too, so the
    // file name is then used alone.
    return ManagerA::Util->GetVar("lang", "default").value_or("");
}

void LocalizerManager::LoadAllSectionFile(const std::string& fileName) {
    if (mIsFileRequested) return;
    // Set before the request, so that further calls do nothing while it runs or after it has
    // succeeded. OnSectionLoaded resets it on failure.
    mIsFileRequested = true;
    ManagerA::LoaderManager->LoadByte(GetLanguagePath() + fileName,
                                      {this, &LocalizerManager::OnSectionLoaded});
}

void LocalizerManager::OnSectionLoaded(const tovra::FileContent& content) {
    if (content && ReadSections(*content))
        return DispatchEvent(LocalizerManagerEvent(LocalizerManagerEvent::ALL_FILE_SECTION_LOADED));
    Log::Report("LocalizerManager::OnSectionLoaded", "Error while loading all section file", Log::ERROR);
    // Reset before the event goes out, so a listener can ask for the file again from within its
    // handler.
    mIsFileRequested = false;
    DispatchEvent(LocalizerManagerEvent(LocalizerManagerEvent::LOAD_SECTION_FAILED));
}

bool LocalizerManager::ReadSections(const platform::ByteArray& content) {
    const auto data = platform::Inflate(content);
    if (!data) return false;
    const auto sections = platform::ReadAmf<std::vector<std::shared_ptr<LocalizationSection>>>(*data);
    if (!sections) return false;
    // Null entries are skipped and don't make the file fail; an empty list counts as a success as
    // well.
    for (const auto& section : *sections)
        if (section) AddSection(section);
    return true;
}

void LocalizerManager::AddSection(const std::shared_ptr<LocalizationSection>& section) {
    std::string name = section->sectionName;
    // Everything up to the end of the prefix goes: "LOCALIZATION SECTION:Items" is stored as
    // "items". The prefix itself is matched with its case.
    if (const std::size_t prefix = name.find(PREFIX_SECTION); prefix != std::string::npos)
        name.erase(0, prefix + PREFIX_SECTION.size());
    // The first section of a name stays. For a later one `try_emplace` changes nothing, and
    // RemoveSection merely logs an error.
    if (!mSections.try_emplace(platform::ToLower(name), section).second) RemoveSection(name);
}

void LocalizerManager::RemoveSection(std::string_view) {
    Log::Report("LocalizerManager",
                "Deprecated function, all the section are loaded from a single file, we cannot unload a "
                "single section",
                Log::ERROR);
}

void LocalizerManager::LoadSection(const std::string& section) {
    // Nothing is loaded here, as the sections come from the single file. The event goes out during
    // this call, with the name as it was given.
    DispatchEvent(LocalizerManagerEvent(LocalizerManagerEvent::SECTION_READY, section));
}

const StringFinder* LocalizerManager::FindSection(std::string_view section, const char* operation,
                                                  std::string_view complaint) const {
    // Sections are stored in lower case, so the name is lowered to make the search ignore case.
    // The pointer returned leads into `mSections`, which keeps ownership.
    const std::string name = platform::ToLower(section);
    const auto found = mSections.find(name);
    if (found != mSections.end()) return &found->second;
    Log::Report("LocalizerManager::GetSection", "Section not found: " + name, Log::WARNING);
    Log::Report(std::string("LocalizerManager::") + operation,
                tovra::StringUtil::Format(complaint, std::string(section)), Log::ERROR);
    return nullptr;
}

std::string LocalizerManager::GetString(std::string_view section, std::string_view key) {
    const StringFinder* const finder = FindSection(section, "GetString", "String Section: {0} do not exist");
    // An unknown section and an unknown key both give the key back, so there is always something
    // to show.
    return std::string(finder ? finder->GetString(key).value_or(key) : key);
}

std::string LocalizerManager::GetString(std::string_view section, std::string_view key, bool substitute) {
    const std::string text = GetString(section, key);
    return substitute ? ApplyTags(text) : text;
}

std::string LocalizerManager::GetStringByResourceId(std::string_view section, double id, bool substitute) {
    const StringFinder* const finder =
        FindSection(section, "GetStringByResourceId", "String Section to not exist");
    const auto text = finder ? finder->GetStringByResourceId(id) : std::nullopt;
    const std::string shown = text ? std::string(*text) : platform::NumberToText(id);
    return substitute ? ApplyTags(shown) : shown;
}

void LocalizerManager::RegisterSubstitutionTag(std::string key, Substitute substitute) {
    // The first registration of a key wins; a second one is logged and dropped.
    const auto isKnown = [&key](const auto& tag) { return tag.first == key; };
    if (std::ranges::any_of(mSubstitutionTags, isKnown))
        return Log::Report("LocalizerManager::RegisterSubstitutionTag",
                           "A SubstitutionTag already exist for the key : " + key, Log::WARNING);
    mSubstitutionTags.emplace_back(std::move(key), std::move(substitute));
}

std::string LocalizerManager::ApplyTags(std::string text) const {
    // Tags are applied in the order of registration, each to the first place where its key occurs.
    // A later tag also sees what earlier ones have put in: with "A" giving "B" and then "B" giving
    // "C", the text "A" ends as "C". `substitute` is called only if its key is found.
    for (const auto& [key, substitute] : mSubstitutionTags)
        if (const std::size_t place = text.find(key); place != text.npos)
            text.replace(place, key.size(), substitute());
    return text;
}

std::optional<double> LocalizerManager::GetResourceIdFromString(std::string_view section,
                                                                std::string_view text) {
    const StringFinder* const finder =
        FindSection(section, "GetResourceIdFromString", "String Section to not exist: {0}");
    return finder ? finder->GetResourceIdFromString(text) : std::nullopt;
}

LocalizerIndexRange LocalizerManager::GetStringIndexRange(std::string_view section, std::string_view prefix) {
    const StringFinder* const finder =
        FindSection(section, "GetStringIndexRange", "String Section to not exist");
    LocalizerIndexRange range = finder ? finder->GetStringIndexRange(prefix) : LocalizerIndexRange();
    // The range carries its section's name, even if that section is unknown, because
    // GetStringFromIndexRange uses it to find the same section again. The indexes mean nothing in
    // another section.
    range.sectionName = platform::ToLower(section);
    return range;
}

std::vector<std::string> LocalizerManager::GetStringFromIndexRange(const LocalizerIndexRange& range) {
    const StringFinder* const finder =
        FindSection(range.sectionName, "GetStringFromIndexRange", "String Section to not exist: {0}");
    return finder ? finder->GetStringFromIndexRange(range) : std::vector<std::string>();
}

}  // namespace driftpeak::core
