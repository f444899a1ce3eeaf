/*
 * Sends a short-lived streak of light across a layer. Send creates the spark, hands it to the
 * layer and starts a tween that takes it off again on arrival, so callers have nothing to clean
 * up. Both points must be in the layer's coordinates.
 */
#include "driftpeak/module/cardgame/feedback/EffectSpark.hpp"

#include <cmath>

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

namespace tween = platform::tween;

namespace {

constexpr double FLIGHT_TIME = 0.16;  // seconds, at any speed of the replay
constexpr double LENGTH = 3;          // how much the spark is stretched along its way

}  // namespace

EffectSpark::EffectSpark() : Image(mobile::Assets().GetTexture("cardbattleanim_effect_spark")) {
    SetVisible(GetTexture() != platform::PlaceholderTexture());
    // Turning and stretching happen around the pivot, so the middle keeps to the line of flight.
    SetPivot(Width() / 2, Height() / 2);
}

void EffectSpark::Send(platform::DisplayContainer& layer, platform::Point from, platform::Point to) {
    const auto spark = layer.AddChild(platform::Make<EffectSpark>());
    spark->SetPosition(from.x, from.y);
    // From (0, 0) to (0, 50) this gives atan2(50, 0), a quarter turn.
    spark->SetRotation(std::atan2(to.y - from.y, to.x - from.x));
    spark->SetScaleX(LENGTH);
    const auto remove = [spark = spark.get()] { spark->RemoveFromParent(); };
    tween::To(spark, FLIGHT_TIME, {{tween::X, to.x}, {tween::Y, to.y}},
              {.ease = platform::Ease::QUAD_IN, .onComplete = {spark.get(), remove}});
}

}  // namespace driftpeak::screen::cardgame
