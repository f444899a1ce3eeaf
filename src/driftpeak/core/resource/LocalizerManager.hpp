// Every text that the game shows, in the player's language. All sections come with one file,
// "localization_section.ace".
//
//     localizer.GetString("shop", "BUY")
//     localizer.GetStringByResourceId("inventory", cardTemplate.resourceNameId)
//
// Section names are found without regard to case, keys are not. What is missing reads as its key or id, so
// that a screen always has something to show.
//
// Texts may hold tags. If the caller wants that, they are replaced by what they stand for:
//
//     localizer.RegisterSubstitutionTag("%PLAYER%", [] { return OwnName(); });
//     localizer.GetString("shop", "WELCOME", true)
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "common/core/localization/ILocalizerManager.hpp"
#include "driftpeak/core/resource/StringFinder.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace driftpeak::core {

class LocalizerManager : public common::ILocalizerManager {
public:
    void Init() override { InitComplete(); }

    void SetLanguage(std::string code) override { mLanguage = std::move(code); }
    const std::string& GetLanguage() const { return mLanguage; }

    void LoadAllSectionFile(const std::string& fileName) override;
    // Answers at once, as the sections come together with the file.
    void LoadSection(const std::string& section) override;

    // True from when the file is asked for: all sections come with it.
    bool IsSectionLoaded(std::string_view) const { return mIsFileRequested; }
    // Adds a section to those of the file. If there is one of that name already, that one stays.
    void AddSection(const std::shared_ptr<LocalizationSection>& section);
    // Changes nothing but the log: no section can be removed.
    void RemoveSection(std::string_view section);

    std::string GetString(std::string_view section, std::string_view key) override;
    std::string GetString(std::string_view section, std::string_view key, bool substitute);
    std::string GetStringByResourceId(std::string_view section, double id, bool substitute = false);

    using Substitute = std::function<std::string()>;
    // Refuses a tag that is known already, with a warning in the log.
    void RegisterSubstitutionTag(std::string key, Substitute substitute);

    // These two serve dictionaries: they find the id of a text, and the texts that begin like what the player
    // has typed.
    std::optional<double> GetResourceIdFromString(std::string_view section, std::string_view text);
    LocalizerIndexRange GetStringIndexRange(std::string_view section, std::string_view prefix);
    std::vector<std::string> GetStringFromIndexRange(const LocalizerIndexRange& range);

private:
    std::string GetLanguagePath() const;
    void OnSectionLoaded(const tovra::FileContent& content);
    bool ReadSections(const platform::ByteArray& content);
    // Replaces the first place of each tag, in the order of their registration.
    std::string ApplyTags(std::string text) const;
    // Null if there is no such section. Then the complaint is logged, with the section's name in place of
    // "{0}".
    const StringFinder* FindSection(std::string_view section, const char* operation,
                                    std::string_view complaint) const;

    std::string mLanguage = "en";
    std::map<std::string, StringFinder> mSections;
    std::vector<std::pair<std::string, Substitute>> mSubstitutionTags;
    bool mIsFileRequested = false;
};

}  // namespace driftpeak::core
