// Covers the stage while one module gives way to another: a clip in which it comes in, one that repeats while
// everybody waits, and one in which it goes out again.
//
//     const auto doors = Make<Transition>("asset/doors.qmv", Transition::Clips{"close", "closed", "open"},
//     layer);
//
// A transition plays what it is told; the transition manager decides what comes when.
#pragma once

#include <optional>
#include <string>

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/MovieClip.hpp"
#include "tovraToolKit/display/ApplicationDomain.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace framework {

enum class ETransitionState { STATE_IN, STATE_IDLE, STATE_OUT };

class Transition;

// Transitions and their manager tell the same events, each for itself.
struct TransitionEvent : platform::Event {
    // The movie of the transition has come, or can't be had.
    static constexpr platform::EventType TRANSITION_LOADED = "On Transition loaded";
    static constexpr platform::EventType TRANSITION_LOAD_FAILED = "On Transition load failed";
    // A clip has come to its end. The one that repeats tells it each time.
    static constexpr platform::EventType TRANSITION_STATE_END = "On transition state end";
    // Told by the manager: nothing of the transition is left to see.
    static constexpr platform::EventType TRANSITION_COMPLETED = "on transition completed";
    // Told by the manager: all transitions of a list are loaded.
    static constexpr platform::EventType TRANSITION_LIST_LOADED = "transition_list_loaded";

    explicit TransitionEvent(platform::EventType type, std::shared_ptr<Transition> who = nullptr,
                             ETransitionState what = {})
        : Event(type), transition(std::move(who)), state(what) {}

    std::shared_ptr<Transition> transition;
    ETransitionState state;
};

class Transition : public platform::EventDispatcher, public platform::IDisposable {
public:
    using Container = std::shared_ptr<platform::DisplayContainer>;

    // The names of the clips in the transition's movie.
    struct Clips {
        std::string in;
        std::string idle;
        std::string out;
    };
    // A movie that is loaded in the foreground counts in the progress that players see.
    Transition(std::string path, Clips clips, Container container, bool isForeground = false)
        : mPath(std::move(path)),
          mClips(std::move(clips)),
          mIsForeground(isForeground),
          mContainer(std::move(container)) {}

    // Loads the movie.
    void Init();
    bool IsLoaded() const { return mIsLoaded; }

    // These three play one of the clips. The idle clip repeats, and tells its end each time, until something
    // else is played. A clip that can't be shown ends with the next frame, so that nobody waits for it.
    // Labels on the clip's frames are told by `MovieClipEvent::ON_FRAME_LABEL_REACH`.
    void PlayIn() { PlayState(ETransitionState::STATE_IN); }
    void PlayIdle() { PlayState(ETransitionState::STATE_IDLE); }
    void PlayOut() { PlayState(ETransitionState::STATE_OUT); }
    void Stop();
    // True from when a clip is played until `Stop` is called, even if the clip has come to its end.
    bool IsPlaying() const { return mCurrentState.has_value(); }
    std::optional<ETransitionState> CurrentState() const { return mCurrentState; }

    // Sets where the transition is shown. One that is playing moves there.
    void SetContainer(Container container);
    // Called with every logic frame while the transition plays.
    virtual void Update(std::uint32_t) {}
    void Dispose() override;

private:
    std::shared_ptr<Transition> Self() { return std::static_pointer_cast<Transition>(shared_from_this()); }
    void OnMovie(const tovra::Movie& movie);
    void PlayState(ETransitionState state);
    void OnStateEnd();
    void OnFrame();

    const std::string mPath;
    const Clips mClips;
    const bool mIsForeground;
    Container mContainer;
    std::shared_ptr<tovra::ApplicationDomain> mDomain = platform::Make<tovra::ApplicationDomain>();
    bool mIsLoaded = false;
    std::optional<ETransitionState> mCurrentState;
    std::shared_ptr<platform::MovieClip> mClip;
};

}  // namespace framework
