/*
 * Drives movie clips by hand through a test runtime and records which label and end-of-timeline
 * events the monitor sends. A clip is registered with labels tied to zero-based frame numbers,
 * placed on the stage, and then looked at once per run of the loop. The tests also cover stopping
 * every clip in a display tree, which needs no loop run.
 */
#include "tovraToolKit/display/MovieClipMonitor.hpp"

#include <gmock/gmock.h>

#include "platform/display/DisplayContainer.hpp"
#include "support/TestRuntime.hpp"
#include "tovraToolKit/display/DisplayObjectUtil.hpp"

namespace tovra {
namespace {

using testing::ElementsAre;

constexpr double FRAME = test::TestRuntime::FRAME;

std::shared_ptr<platform::MovieClip> MakeClip(std::size_t frameCount) {
    return platform::Make<platform::MovieClip>(std::vector<platform::TexturePointer>(frameCount));
}

TEST(MovieClipMonitor, TellsLabelsAndEndsOfClipsOnTheStage) {
    test::TestRuntime runtime;
    const auto clip = MakeClip(3);
    std::vector<std::string> told;
    // One listener serves both event types, so the recorded list also shows the order in which
    // they arrive.
    const auto note = [&](MovieClipEvent& event) {
        told.push_back(event.CurrentFrameLabel().name + std::to_string(event.CurrentFrameLabel().frame));
    };
    clip->AddEventListener(MovieClipEvent::ON_FRAME_LABEL_REACH, note);
    clip->AddEventListener(MovieClipEvent::ON_TIMELINE_END, note);
    MovieClipMonitor::RegisterMovieClip(nullptr);
    MovieClipMonitor::RegisterMovieClip(clip.get(), {{"old", 1}});
    // Registering a clip again replaces its labels: frame 1 later reports "open" and no longer
    // "old". The null registration before it is simply ignored.
    MovieClipMonitor::RegisterMovieClip(clip.get(), {{"open", 1}, {"shut", 2}});

    clip->SetCurrentFrame(1);
    runtime.Advance(FRAME);
    // The clip stands on a labelled frame but is not on the stage yet, so nothing is sent.
    EXPECT_TRUE(told.empty());
    runtime.stage->AddChild(clip);
    runtime.loop.RunFrame();
    runtime.loop.RunFrame();
    // The label is repeated on each loop run while the clip rests on its frame, not just on
    // arrival.
    EXPECT_THAT(told, ElementsAre("open1", "open1"));

    told.clear();
    clip->SetCurrentFrame(2);
    runtime.loop.RunFrame();
    // Frame 2 is the last of three, so its label comes first and the end event follows.
    EXPECT_THAT(told, ElementsAre("shut2", "on_timeline_end2"));

    told.clear();
    // This is kept in a variable because the same handler is needed again to remove it.
    const platform::EventHandler rewind = [&] { clip->SetCurrentFrame(0); };
    clip->AddEventListener(MovieClipEvent::ON_FRAME_LABEL_REACH, rewind);
    runtime.loop.RunFrame();
    // The label listener moved the clip back to frame 0, and the end event was then not sent. The
    // monitor therefore judges the end by the frame left after the label listeners have run.
    EXPECT_THAT(told, ElementsAre("shut2"));
    clip->RemoveEventListener(MovieClipEvent::ON_FRAME_LABEL_REACH, rewind);

    // Returning to a frame that has a label and is also the end makes the silence below prove the
    // unregistering.
    clip->SetCurrentFrame(2);
    told.clear();
    MovieClipMonitor::UnregisterMovieClip(clip.get());
    runtime.loop.RunFrame();
    EXPECT_TRUE(told.empty());
}

TEST(DisplayObjectUtil, StopsTheClipsOfATree) {
    test::TestRuntime runtime;
    const auto tree = runtime.stage->AddChild(platform::Make<platform::DisplayContainer>());
    const auto inner = tree->AddChild(platform::Make<platform::DisplayContainer>());
    const auto first = tree->AddChild(MakeClip(10));
    const auto second = inner->AddChild(MakeClip(2));
    for (const auto& clip : {first, second}) clip->Play();
    first->SetCurrentFrame(4);
    DisplayObjectUtil::StopAll(*tree);
    EXPECT_FALSE(first->IsPlaying() || second->IsPlaying());
    // StopAll reaches nested containers and leaves each clip on the frame it was showing.
    EXPECT_EQ(first->CurrentFrame(), 4u);

    second->Play();
    DisplayObjectUtil::StopAnimRecursive(*tree, 5);
    EXPECT_FALSE(second->IsPlaying());
    EXPECT_EQ(first->CurrentFrame(), 5u);
    // The requested frame 5 is beyond this two-frame clip, so it lands on its last frame, 1.
    EXPECT_EQ(second->CurrentFrame(), 1u);
}

TEST(MovieClipMonitor, CanWatchWhilePlayingOnly) {
    test::TestRuntime runtime;
    const auto clip = runtime.stage->AddChild(MakeClip(3));
    std::vector<std::string> told;
    for (const auto type : {MovieClipEvent::ON_FRAME_LABEL_REACH, MovieClipEvent::ON_TIMELINE_END})
        clip->AddEventListener(
            type, [&](MovieClipEvent& event) { told.push_back(event.CurrentFrameLabel().name); });
    MovieClipMonitor::RegisterMovieClip(clip.get(), {{"open", 1}, {"creak", 1}},
                                        MovieClipMonitor::EWatch::WHILE_PLAYING);
    clip->SetCurrentFrame(1);
    runtime.loop.RunFrame();
    // Being on the stage at a labelled frame is not enough in this mode; the clip must also be
    // playing.
    EXPECT_TRUE(told.empty());
    clip->SetLoop(false);
    clip->Play();
    runtime.loop.RunFrame();
    // Two labels may share a frame, and both are told in the order they were registered.
    EXPECT_THAT(told, ElementsAre("open", "creak"));
    runtime.Advance(1000);
    // With looping off the clip halts at its last frame, so the end is told once, however many
    // loop runs follow.
    EXPECT_EQ(std::ranges::count(told, "on_timeline_end"), 1);
    MovieClipMonitor::UnregisterMovieClip(clip.get());
    told.clear();
    clip->Play();
    runtime.Advance(1000);
    EXPECT_TRUE(told.empty());
}

}  // namespace
}  // namespace tovra
