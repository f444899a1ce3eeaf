/*
 * Plays three steps: a clip that comes in, clips that run while the next screen is awaited, and a
 * clip that goes out while the background fades. `mState` follows these steps, and `mIsOutAsked`
 * remembers a `PlayOut` that came too early. The end of one clip leads to the next step, and the
 * last one sends TRANSITION_DONE.
 */
#include "mobile/transition/GlintTransition.hpp"

#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/CenterOnScreen.hpp"
#include "platform/tween/Tween.hpp"

namespace mobile {

using platform::DisplayEvent;
using platform::Make;

namespace {

constexpr double ENLARGEMENT = 2;  // how much the clips are enlarged around the stage's middle
constexpr double FADE_TIME = 0.3;

}  // namespace

void GlintTransition::OnCreated() {
    DisplayContainer::OnCreated();
    mBackground = AddChild(Make<AdaptativeBG>(Assets().GetImage("transition_background"), 0));
    mVisual = AddChild(Make<platform::DisplayContainer>());
    const platform::Stage& stage = platform::Runtime::Current().stage;
    mVisual->SetScale(ENLARGEMENT);
    // Keeps the middle of the stage in place despite the scale. With a width of 800, x is 400 * (1
    // - 2) = -400, and a child at 400 shows at -400 + 2 * 400 = 400.
    mVisual->SetPosition(stage.StageWidth() / 2 * (1 - ENLARGEMENT),
                         stage.StageHeight() / 2 * (1 - ENLARGEMENT));
    PlayOnce("transition_in_animation", 616, 51, {this, &GlintTransition::OnCameIn});
}

void GlintTransition::OnCameIn() {
    // Must be set before `PlayOut` is called, which does nothing but note the wish in any other
    // state.
    mState = State::IDLE;
    if (mIsOutAsked) return PlayOut();
    mVisual->DiscardChildren();
    for (const char* name : {"transition_idle_background", "transition_idle_animation"}) {
        const auto clip = mVisual->AddChild(Assets().GetMovieClip(name));
        CenterOnScreen(*clip);
        clip->Play();
    }
}

void GlintTransition::PlayOut() {
    mIsOutAsked = true;
    // While the clip still comes in, the flag is enough: `OnCameIn` reads it, and `Stay` can clear
    // it until then. Once the transition is going out, a further call changes nothing.
    if (mState != State::IDLE) return;
    mState = State::OUT;
    // The next screen appears while the ship leaves.
    platform::tween::To(mBackground, FADE_TIME, {{platform::tween::ALPHA, 0}},
                        {.ease = platform::Ease::QUAD_BOTH});
    PlayOnce("transition_out_animation", 51, 51, {this, [this] {
                                                      HideDeactivationWarning();
                                                      // Sent last, as `GlintTransitionManager` discards
                                                      // this transition in answer to it.
                                                      DispatchEvent(DisplayEvent(TRANSITION_DONE));
                                                  }});
}

void GlintTransition::DisplayDeactivationWarning() {
    constexpr platform::Point SIZE{600, 60};
    constexpr double BOTTOM = 0.25;  // the free part of the stage below the warning
    if (mDeactivationWarning) return;
    const platform::Stage& stage = platform::Runtime::Current().stage;
    // With a stage height of 800, y is 800 * 0.75 - 60 = 540, so the text field ends at 600 and
    // leaves the lowest quarter free.
    mDeactivationWarning =
        AddChild(utils::TextFieldFromFormat({.x = (stage.StageWidth() - SIZE.x) / 2,
                                             .y = stage.StageHeight() * (1 - BOTTOM) - SIZE.y,
                                             .width = SIZE.x,
                                             .height = SIZE.y,
                                             .size = 20,
                                             .vertical = platform::VerticalAlign::TOP},
                                            DEACTIVATION_WARNING));
}

void GlintTransition::HideDeactivationWarning() {
    // The field is emptied as well, so that a later warning can be shown.
    if (mDeactivationWarning) std::exchange(mDeactivationWarning, nullptr)->Discard();
}

void GlintTransition::PlayOnce(std::string_view name, double left, double top,
                               platform::Callback<void()> onEnd) {
    mVisual->DiscardChildren();
    const platform::Stage& stage = platform::Runtime::Current().stage;
    const auto clip = mVisual->AddChild(Assets().GetMovieClip(name));
    // These are distances inside the enlarged `mVisual`, so on the stage they count double: a
    // `left` of 51 puts the corner 102 from the middle.
    clip->SetPosition(stage.StageWidth() / 2 - left, stage.StageHeight() / 2 - top);
    clip->SetLoop(false);
    clip->AddEventListener(DisplayEvent::COMPLETE, {platform::UNOWNED, [onEnd] { onEnd(); }});
    clip->Play();
}

}  // namespace mobile
