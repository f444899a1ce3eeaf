/*
 * Checks how Util looks up configuration variables by section and name, and how the game
 * environment follows from one of them. A RegistryScope takes the XML text and provides the Util
 * that the environment functions then answer from. It must therefore stay alive while they are
 * called.
 */
#include "common/core/client/Util.hpp"

#include <gmock/gmock.h>

#include "common/core/engine/EGameEnvironments.hpp"
#include "support/RegistryScope.hpp"
#include "support/TraceLines.hpp"

namespace common {
namespace {

TEST(Util, GivesTextsBySectionAndName) {
    const test::RegistryScope registry(
        "<config><engine><var name='environment' value='Live'/><!-- <var name='no'/> --><var "
        "name='empty'/></engine>"
        "<http/></config>");
    const Util& util = *registry.util;
    test::TraceLines log;
    EXPECT_EQ(util.GetVar("engine", "environment"), "Live");
    // A variable without a value is found and gives an empty text, while one that is absent or
    // inside an XML comment gives nullopt.
    EXPECT_EQ(util.GetVar("engine", "empty"), "");
    EXPECT_EQ(util.GetVar("engine", "no"), std::nullopt);
    EXPECT_EQ(util.GetVar("http", "environment"), std::nullopt);
    EXPECT_THAT(log.lines, testing::IsEmpty());
    // Section names are matched by case. An unknown section leaves a trace, but an unknown name in
    // a known section does not.
    EXPECT_EQ(util.GetVar("Engine", "environment"), std::nullopt);
    EXPECT_THAT(log.lines,
                testing::ElementsAre("Util :: GetVar --> section:Engine, varName:environment not found..."));
    EXPECT_TRUE(util.IsConfigValid());
    EXPECT_EQ(GetGameEnvironment(), EGameEnvironments::LIVE);
}

TEST(Util, LetsTheLaterOfTwoCount) {
    const test::RegistryScope registry(
        "<config><a><var name='x' value='1'/><var name='y' value='1'/></a>"
        "<a><var name='x' value='2'/><var name='x' value='3'/></a></config>");
    EXPECT_FALSE(registry.util->IsConfigValid());
    EXPECT_EQ(registry.util->GetVar("a", "x"), "3");
    // The second section replaces the first as a whole instead of being merged with it, so y is
    // gone.
    EXPECT_EQ(registry.util->GetVar("a", "y"), std::nullopt);
    EXPECT_EQ(GetGameEnvironment(), std::nullopt);
}

TEST(GameEnvironment, GivesAidsToDevelopersAlone) {
    struct Row {
        std::string_view environment;
        bool isForDevelopers, isReleased;
    };
    // Some environments are neither for developers nor released, such as stable, while staging
    // counts as released.
    constexpr Row ROWS[] = {{"dev", true, false},  {"QA", true, false},      {"stable", false, false},
                            {"live", false, true}, {"staging", false, true}, {"", false, false}};
    for (const auto& [environment, isForDevelopers, isReleased] : ROWS) {
        // Built anew for each row, so that the functions see the environment of that row.
        const test::RegistryScope registry("<config><engine><var name='environment' value='" +
                                           std::string(environment) + "'/></engine></config>");
        EXPECT_EQ(IsForDevelopers(), isForDevelopers) << environment;
        EXPECT_EQ(IsReleased(), isReleased) << environment;
    }
}

}  // namespace
}  // namespace common
