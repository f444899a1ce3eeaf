// What is explained to new players, and when.
#include <gtest/gtest.h>

#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "support/ScreenDuel.hpp"

namespace driftpeak::screen::cardgame {
namespace {

constexpr std::int32_t MONSTER = 374;

class LessonTest : public testing::Test {
protected:
    void Open(DuelData data) {
        duel.emplace(test::ScreenDuel::Deck(15, MONSTER), test::ScreenDuel::Deck(15, MONSTER),
                     test::ScreenDuel::Pictures::NONE, std::move(data));
        duel->session->Update();
        duel->screen.Step(1000);
    }

    std::optional<test::ScreenDuel> duel;
};

TEST_F(LessonTest, TheRoundLimitIsExplainedOnce) {
    Open({.cardGameContext = ECardGameContext::DUEL_CONTEXT, .maxNbrRounds = 4});
    ASSERT_TRUE(duel->screen.Shows("TUTO_ROUNDLIMIT_SPEECH"));
    const auto& shade = duel->session->layers->GetContainer(ECardGameContainer::ROUND_LIMIT_TUTORIAL);
    EXPECT_GT(shade.NumChildren(), 0u);
    duel->screen.TapOn("speech_next");
    EXPECT_EQ(shade.NumChildren(), 0u);
    EXPECT_TRUE(project::VEXMData::CurrentSave().roundLimitTutorialSeen);
}

}  // namespace
}  // namespace driftpeak::screen::cardgame
