/*
 * Checks how the localizer loads sections of texts for a language, looks texts up and fills in
 * tags. The fixture writes compressed files below the path that the configuration gives for a
 * language, then runs the event loop until the manager reports that loading worked or failed. A
 * failed lookup is no error for the caller, who gets the key or the number back as text. The
 * engine's error codes get their texts through the same manager, once it is registered.
 */
#include "driftpeak/core/resource/LocalizerManager.hpp"

#include <gmock/gmock.h>

#include "common/core/engine/EEngineErrorCode.hpp"
#include "common/core/localization/LocalizerManagerEvent.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace driftpeak::core {
namespace {

using common::EEngineErrorCode;
using common::LocalizerManagerEvent;
using common::ManagerA;

constexpr const char* FILE_NAME = "localization_section.ace";

struct LocalizerManagerTest : testing::Test {
    LocalizerManagerTest() {
        ManagerA::LoaderManager.Set(platform::Make<tovra::Loader>());
        localizer->Init();
        localizer->AddEventListener(LocalizerManagerEvent::ALL_FILE_SECTION_LOADED,
                                    [this] { outcome = "loaded"; });
        localizer->AddEventListener(LocalizerManagerEvent::LOAD_SECTION_FAILED,
                                    [this] { outcome = "failed"; });
    }

    void WriteTexts(const std::string& language, const std::vector<LocalizedText>& texts) {
        // Every file holds the given texts as section "engine" and a second section whose name has
        // a prefix. The tests look that one up simply as "shop".
        const std::vector sections{
            LocalizationSection::Pack("engine", language, texts),
            LocalizationSection::Pack("LOCALIZATION SECTION:Shop", language, {{"7", "Seven"}})};
        runtime.WriteApplicationFile("texts/" + language + "/" + FILE_NAME,
                                     platform::AsText(platform::Compress(platform::WriteAmf(sections))));
    }
    std::string Load() {
        // Without this, a second call would see the outcome of the first and return before its own
        // file is loaded.
        outcome.clear();
        localizer->LoadAllSectionFile(FILE_NAME);
        runtime.RunUntil([this] { return !outcome.empty(); });
        return outcome;
    }

    test::TestRuntime runtime;
    // The entry named default gives the path for a language that has no entry of its own.
    test::RegistryScope registry{
        "<config><lang><var name='en' value='texts/en/'/><var name='fr' value='texts/fr/'/>"
        "<var name='default' value='texts/en/'/></lang></config>"};
    test::TraceLines log;
    std::shared_ptr<LocalizerManager> localizer = platform::Make<LocalizerManager>();
    std::string outcome;
};

TEST_F(LocalizerManagerTest, ShowsTheTextsOfItsLanguage) {
    WriteTexts("en", {{"LOGIN_FAILED", "No way in"}});
    WriteTexts("fr",
               {{"LOGIN_FAILED", "Pas d'entrée"}, {"UNABLE_ESTABLISH_CONNECTION_SERVER", "Hors ligne"}});
    // This has to come before SetManager, since it shows the fixed text given while no localizer
    // is registered.
    EXPECT_EQ(EEngineErrorCode::LocalizeError(3),
              "...could not localize error code, localizer manager doesnt exist...");
    ManagerA::SetManager(LocalizerManager::DEFINITION, localizer);
    localizer->SetLanguage("fr");
    EXPECT_FALSE(localizer->IsSectionLoaded("engine"));
    ASSERT_EQ(Load(), "loaded");
    EXPECT_TRUE(localizer->IsSectionLoaded("engine"));
    // Section names ignore case, but keys do not: "login_failed" is not found and comes back as it
    // is.
    EXPECT_EQ(localizer->GetString("ENGINE", "LOGIN_FAILED"), "Pas d'entrée");
    EXPECT_EQ(localizer->GetString("engine", "login_failed"), "login_failed");
    // A resource id is looked up as its decimal text, so 7 finds the key "7".
    EXPECT_EQ(localizer->GetStringByResourceId("shop", 7), "Seven");
    EXPECT_EQ(localizer->GetStringByResourceId("shop", 1234), "1234");
    EXPECT_EQ(EEngineErrorCode::LocalizeError(EEngineErrorCode::ERROR_LOGIN_FAILED), "Pas d'entrée");
    EXPECT_EQ(EEngineErrorCode::LocalizeError(9), "Hors ligne");
}

TEST_F(LocalizerManagerTest, TriesAgainAfterAFileThatIsMissingOrBroken) {
    // No path is set for "xx", so the default path is used. It leads to the English file, which is
    // not written yet, and loading fails.
    localizer->SetLanguage("xx");
    EXPECT_EQ(Load(), "failed");
    EXPECT_THAT(log.lines,
                testing::Contains(
                    "WARNING - LocalizerManager::GetLanguagePath --> Path for the language not found: xx"));
    // Now the file exists but is neither compressed nor a list of sections. The same manager must
    // still be able to load the good file written next.
    runtime.WriteApplicationFile(std::string("texts/en/") + FILE_NAME, "no texts");
    EXPECT_EQ(Load(), "failed");
    WriteTexts("en", {{"KEY", "text"}});
    EXPECT_EQ(Load(), "loaded");
    EXPECT_EQ(localizer->GetString("engine", "KEY"), "text");
    EXPECT_EQ(localizer->GetString("nowhere", "KEY"), "KEY");
    EXPECT_EQ(localizer->GetStringByResourceId("nowhere", 1234), "1234");
    EXPECT_THAT(
        log.lines,
        testing::Contains("ERROR - LocalizerManager::GetString --> String Section: nowhere do not exist"));
}

TEST_F(LocalizerManagerTest, TakesFurtherSectionsAndPutsInWhatTagsStandFor) {
    localizer->AddSection(LocalizationSection::Pack(
        "Greetings", "en", {{"HELLO", "Hello %NAME%, it is %HOUR%. %NAME%!"}, {"3", "For %NAME%"}}));
    // The name differs only in case, so the section counts as present already and the first texts
    // stay.
    localizer->AddSection(LocalizationSection::Pack("greetings", "en", {{"HELLO", "Go away"}}));
    EXPECT_EQ(localizer->GetStringIndexRange("GREETINGS", "hello").sectionName, "greetings");
    localizer->RegisterSubstitutionTag("%NAME%", [] { return std::string("Ann"); });
    localizer->RegisterSubstitutionTag("%HOUR%", [] { return std::string("noon"); });
    // A tag keeps its first function, so the name stays Ann.
    localizer->RegisterSubstitutionTag("%NAME%", [] { return std::string("Bob"); });
    // Each tag is replaced once. The second %NAME% in the text is therefore left standing.
    EXPECT_EQ(localizer->GetString("greetings", "HELLO", true), "Hello Ann, it is noon. %NAME%!");
    EXPECT_EQ(localizer->GetStringByResourceId("greetings", 3, true), "For Ann");
    EXPECT_EQ(localizer->GetStringByResourceId("greetings", 3), "For %NAME%");

    LocalizerIndexRange range{.start = 4, .end = 9};
    // Both ends count, so 4 to 9 has length 6. A range can be shortened but not extended, and
    // asking for 8 changes nothing.
    range.SetLength(8);
    EXPECT_EQ(range.Length(), 6);
    // The start stays and the end moves: 4 + 2 - 1 = 5.
    range.SetLength(2);
    EXPECT_EQ(range.end, 5);
    // A range of length 0 is the same as nothing found.
    range.SetLength(0);
    EXPECT_FALSE(range.IsFound());
}

}  // namespace
}  // namespace driftpeak::core
