// Decks that a developer chooses for every duel.
#include "driftpeak/duel/DebugDecks.hpp"

#include <gmock/gmock.h>

#include "support/ScreenDuel.hpp"

namespace driftpeak::screen::cardgame {
namespace {

// Loads a deck file under different configurations, then hands the loaded decks to a duel on
// screen and reads its decks back by template id.
constexpr const char* FILE_CONTENT = R"(<content>
    <player cards="84,839,no card,374" shuffle="false"/>
    <ai cards="374,84" shuffle="true"/>
</content>)";

std::optional<DebugDecks> LoadIn(const char* environment, const char* isOn = "true") {
    test::TestRuntime runtime;
    runtime.WriteApplicationFile("config/debugcards.xml", FILE_CONTENT);
    const std::string config = std::string("<config><engine><var name='environment' value='") + environment +
                               "'/></engine><client><var name='debug_decks' value='" + isOn +
                               "'/></client></config>";
    // The settings must be in place before the decks are loaded. They and the file last only for
    // this call, while the returned decks are a value of their own.
    const test::RegistryScope registry(config.c_str());
    return DebugDecks::Load();
}

TEST(DebugDecksTest, AreForDevelopersOnly) {
    EXPECT_TRUE(LoadIn("dev"));
    EXPECT_TRUE(LoadIn("qa"));
    EXPECT_FALSE(LoadIn("live"));
    EXPECT_FALSE(LoadIn("dev", "false"));
}

TEST(DebugDecksTest, AreDrawnInTheirOrder) {
    // Both sides also get a deck with card 92, which the loaded decks must replace.
    const test::ScreenDuel duel(
        {92}, {92}, test::ScreenDuel::Pictures::NONE,
        {.selectedTutorial = EFlowHandlerList::DEBUG_TUTO, .debugDecks = LoadIn("dev")});
    const auto templates = [&duel](Side side) {
        std::vector<std::int32_t> ids;
        for (const CardIndex card : duel.session->duel->state[side].deck)
            ids.push_back(duel.session->duel->state[card].definition->templateId);
        return ids;
    };
    // The entry that is not a number is skipped and the rest keep their order. The opponent's deck
    // is shuffled, so only its content is certain.
    EXPECT_THAT(templates(Side::LOCAL), testing::ElementsAre(84, 839, 374));
    EXPECT_THAT(templates(Side::OPPONENT), testing::UnorderedElementsAre(374, 84));
}

}  // namespace
}  // namespace driftpeak::screen::cardgame
