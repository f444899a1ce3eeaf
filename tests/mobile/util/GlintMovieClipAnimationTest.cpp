/*
 * Steps an animation by hand and checks which frame its clip shows and which events the clip
 * sends. The clip has ten frames without pictures, numbered 0 to 9, and moves when Update is
 * called on the animation.
 */
#include "mobile/util/animation/GlintMovieClipAnimation.hpp"

#include <gmock/gmock.h>

#include "support/TestRuntime.hpp"

namespace mobile {
namespace {

using platform::Make;
using testing::ElementsAre;
using tovra::MovieClipEvent;

class GlintMovieClipAnimationTest : public testing::Test {
protected:
    GlintMovieClipAnimationTest() {
        for (const auto type : {MovieClipEvent::ON_FRAME_LABEL_REACH, MovieClipEvent::ON_TIMELINE_END})
            clip->AddEventListener(type, [this](const MovieClipEvent& event) {
                told.push_back(event.CurrentFrameLabel().name);
            });
    }
    // The frames that the clip shows after each update.
    std::vector<std::size_t> Update(int count) {
        std::vector<std::size_t> frames;
        for (int i = 0; i < count; ++i) {
            animation->Update();
            frames.push_back(clip->CurrentFrame());
        }
        return frames;
    }

    test::TestRuntime runtime;
    std::shared_ptr<platform::MovieClip> clip =
        Make<platform::MovieClip>(std::vector<platform::TexturePointer>(10));
    std::shared_ptr<GlintMovieClipAnimation> animation = Make<GlintMovieClipAnimation>(clip);
    std::vector<std::string> told;
};

TEST_F(GlintMovieClipAnimationTest, MovesOnAsFastAsItIsTold) {
    EXPECT_THAT(Update(1), ElementsAre(0)) << "it isn't played yet";
    animation->Play(true, 0);
    EXPECT_THAT(Update(2), ElementsAre(1, 2));
    animation->SetFrameSkipping(2.5);
    // From frame 2 the position goes to 4.5 and then to 7, and the clip shows the whole part.
    EXPECT_THAT(Update(2), ElementsAre(4, 7));
    animation->SetFrameSkipping(1);
    animation->SetSpeed(3);
    // At speed 3 a frame takes three updates: from 7 the clip reaches 8 with the third and 9 with
    // the sixth.
    EXPECT_THAT(Update(6), ElementsAre(7, 7, 8, 8, 8, 9));
    animation->Stop();
    Update(3);
    animation->Play(true, GlintBaseAnimation::GO_ON);
    // GO_ON resumes at frame 9, where Stop left it. The third update passes the end, and the loop
    // starts over at 0.
    EXPECT_THAT(Update(3), ElementsAre(9, 9, 0));
}

TEST_F(GlintMovieClipAnimationTest, TellsItsFramesAndItsEnd) {
    animation->DispatchEventOnFrameLabel({{"hit", 6}, {"fly", 5}, {"start", 1}});
    animation->DispatchEventOnFrame({9, 9, 5});
    animation->SetFrameSkipping(4);
    animation->Play(false, 1, 9);
    // It goes from 1 to 5 and then to 9, which is the end, so the clip returns to 0 and stays
    // there.
    EXPECT_THAT(Update(3), ElementsAre(5, 0, 0));
    // "hit" at 6 is told although the clip jumps over it. The starting frame isn't told, frame 5
    // keeps its name "fly", and frame 9 is told once though it was given twice.
    EXPECT_THAT(told, ElementsAre("fly", "hit", "frame9", "on_timeline_end"));
    EXPECT_FALSE(animation->IsPlaying());
}

}  // namespace
}  // namespace mobile
