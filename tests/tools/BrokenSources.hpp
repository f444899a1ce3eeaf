// A copy of the sources of some content, with one text replaced.
#pragma once

#include <gmock/gmock.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <initializer_list>
#include <sstream>
#include <stdexcept>
#include <string>

// The copy lives as long as the object. Its name is made of the source folder's name and the
// process id, so test processes don't disturb each other, but within one process only one copy of
// the same sources may exist at a time.
class BrokenSources {
public:
    BrokenSources(const std::filesystem::path& sources, const std::string& file, const std::string& text,
                  const std::string& replacement)
        : mFolder(std::filesystem::temp_directory_path() /
                  ("broken_" + sources.filename().string() + std::to_string(getpid()))) {
        // A copy may be left over, as the destructor doesn't run when the constructor throws.
        std::filesystem::remove_all(mFolder);
        std::filesystem::copy(sources, mFolder, std::filesystem::copy_options::recursive);
        std::ostringstream content;
        content << std::ifstream(mFolder / file).rdbuf();
        std::string broken = content.str();
        // Only the first occurrence is replaced, so the text must be long enough to hit the
        // intended place.
        const std::size_t place = broken.find(text);
        // Otherwise a text that has left the content would give an unbroken copy, and a misleading
        // test result.
        if (place == std::string::npos) throw std::invalid_argument("Not in " + file + ": " + text);
        std::ofstream(mFolder / file) << broken.replace(place, text.size(), replacement);
    }
    ~BrokenSources() { std::filesystem::remove_all(mFolder); }
    BrokenSources(const BrokenSources&) = delete;
    BrokenSources& operator=(const BrokenSources&) = delete;

    const std::filesystem::path& Folder() const { return mFolder; }
    // Lets a builder read the sources, and gives its complaint.
    template <class Builder>
    std::string Build() const {
        // Constructing the builder is the whole build. Its failure must derive from std::exception
        // to be caught here.
        try {
            Builder builder(mFolder);
            return "no failure";
        } catch (const std::exception& error) {
            return error.what();
        }
    }

private:
    std::filesystem::path mFolder;
};

// A text that is replaced in a source, and what the builder must say then.
struct SourceFault {
    std::string file;
    std::string text;
    std::string replacement;
    std::string complaint;
};

template <class Builder>
void ExpectComplaints(const std::filesystem::path& sources, std::initializer_list<SourceFault> faults) {
    // Each fault gets a fresh copy, so faults never add up. The result "no failure" lacks ".json:
    // " and so fails the expectation, which also demands that the complaint names a file.
    for (const auto& [file, text, replacement, complaint] : faults)
        EXPECT_THAT(BrokenSources(sources, file, text, replacement).Build<Builder>(),
                    testing::AllOf(testing::HasSubstr(".json: "), testing::HasSubstr(complaint)))
            << file << ": " << text;
}
