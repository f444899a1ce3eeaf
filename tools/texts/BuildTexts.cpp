// Builds the localisation files from the readable texts:
//
//     texts APPLICATION_FOLDER SOURCE_FOLDER…
//
// The folders are read as one. Each language has a folder with files of texts for the sections after which
// they are named; below a line "[map]" stand some for the section "map". Other lines read "KEY = text", where
// "\n" breaks the line and a number as key is a resource id; those that begin with '#' are remarks. What a
// language lacks, it has in English.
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

namespace {

namespace fs = std::filesystem;

using driftpeak::core::LocalizationSection;

using Section = std::map<std::string, std::string>;  // texts by key
using Sections = std::map<std::string, Section>;

constexpr const char* FIRST_LANGUAGE = "en";

std::string Trim(const std::string& text) {
    const std::size_t begin = text.find_first_not_of(" \t\r");
    return begin == std::string::npos ? "" : text.substr(begin, text.find_last_not_of(" \t\r") + 1 - begin);
}

std::string BreakLines(std::string text) {
    for (std::size_t at = 0; (at = text.find("\\n", at)) != std::string::npos; ++at)
        text.replace(at, 2, "\n");
    return text;
}

void ReadTexts(const fs::path& path, Sections& sections) {
    std::string section = path.stem();
    std::ifstream file(path);
    int number = 0;
    for (std::string line; std::getline(file, line);) {
        ++number;
        line = Trim(line);
        if (line.empty() || line.front() == '#') continue;
        if (line.front() == '[' && line.back() == ']') {
            section = line.substr(1, line.size() - 2);
            continue;
        }
        const std::size_t equals = line.find('=');
        const std::string key = Trim(line.substr(0, equals));
        if (equals == std::string::npos || key.empty() ||
            !sections[section].emplace(key, BreakLines(Trim(line.substr(equals + 1)))).second)
            throw std::runtime_error(path.string() + ":" + std::to_string(number) +
                                     ": no text, or a second one, for \"" + key + "\"");
    }
}

using Languages = std::map<std::string, Sections>;

void ReadFolder(const fs::path& folder, Languages& languages) {
    for (const fs::directory_entry& language : fs::directory_iterator(folder))
        for (const fs::directory_entry& file : fs::directory_iterator(language))
            ReadTexts(file, languages[language.path().filename()]);
}

void WriteFile(const Sections& sections, const std::string& language, const fs::path& path) {
    std::vector<std::shared_ptr<LocalizationSection>> file;
    for (const auto& [name, section] : sections) {
        std::vector<driftpeak::core::LocalizedText> texts;
        for (const auto& [key, text] : section) texts.push_back({key, text});
        file.push_back(LocalizationSection::Pack(name, language, texts));
    }
    fs::create_directories(path.parent_path());
    const platform::ByteArray content = platform::Compress(platform::WriteAmf(file));
    if (!(std::ofstream(path, std::ios::binary) << platform::AsText(content)))
        throw std::runtime_error("Can't write " + path.string());
}

void Build(Languages languages, const fs::path& target) {
    Sections& english = languages[FIRST_LANGUAGE];
    for (const std::string_view name : driftpeak::project::ELocalizationName::LIST)
        english[std::string(name)];
    for (auto& [language, sections] : languages) {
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
        for (int i = 2; i < count; ++i) ReadFolder(arguments[i], languages);
        Build(languages, arguments[1]);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
