// Builds the localisation files from the readable texts:
//
//     texts APPLICATION_FOLDER SOURCE_FOLDER…
//
// The folders are read as one, see sources/Texts.hpp. What a language lacks, it has in English.
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <stdexcept>
#include <string>

#include "driftpeak/core/resource/LocalizationSection.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "sources/Texts.hpp"

namespace {

namespace fs = std::filesystem;

using driftpeak::core::LocalizationSection;

using sources::Sections;

constexpr const char* FIRST_LANGUAGE = "en";

using Languages = std::map<std::string, Sections>;

// Several source folders may hold the same language, and their texts are gathered in one entry. A
// key that two of them give to the same section is an error, as `ReadTexts` refuses the second
// one.
void ReadFolder(const fs::path& folder, Languages& languages) {
    for (const fs::directory_entry& language : fs::directory_iterator(folder))
        sources::ReadLanguage(language, languages[language.path().filename()]);
}

void WriteFile(const Sections& sections, const std::string& language, const fs::path& path) {
    std::vector<std::shared_ptr<LocalizationSection>> file;
    // Maps are sorted, so sections and keys are written in the same order whatever order the
    // folders were read in.
    for (const auto& [name, section] : sections) {
        std::vector<driftpeak::core::LocalizedText> texts;
        for (const auto& [key, text] : section) texts.push_back({key, text});
        file.push_back(LocalizationSection::Pack(name, language, texts));
    }
    // A file stream doesn't create the folders on its path.
    fs::create_directories(path.parent_path());
    const platform::ByteArray content = platform::Compress(platform::WriteAmf(file));
    if (!(std::ofstream(path, std::ios::binary) << platform::AsText(content)))
        throw std::runtime_error("Can't write " + path.string());
}

void Build(Languages languages, const fs::path& target) {
    Sections& english = languages[FIRST_LANGUAGE];
    // Looking up a section creates it, so those in the list are written even if they have no
    // texts. This must come before the loop, which hands the English sections to the other
    // languages.
    for (const std::string_view name : driftpeak::project::ELocalizationName::LIST)
        english[std::string(name)];
    for (auto& [language, sections] : languages) {
        // `insert` keeps the keys that are already there, so a translation wins: if English has
        // the keys 1 and 2 and German only 1, German gets just the English 2.
        for (const auto& [name, section] : english) sections[name].insert(section.begin(), section.end());
        WriteFile(sections, language, target / "localization" / language / "localization_section.ace");
    }
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 3) {
        std::cerr << "Usage: texts APPLICATION_FOLDER SOURCE_FOLDER...\n";
        return 2;
    }
    try {
        Languages languages;
        // All folders are read before anything is written, so an error in the texts leaves the
        // built files as they were.
        for (int i = 2; i < count; ++i) ReadFolder(arguments[i], languages);
        Build(languages, arguments[1]);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
