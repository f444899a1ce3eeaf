#include "driftpeak/module/cardgame/feedback/feedbackobj/SwordAttackFeedback.hpp"

#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"

namespace driftpeak::screen::cardgame {

using platform::Point;

namespace {

struct Sword {
    const char* clip;
    Point position;  // from the plate's corner
};
// A sword for each lane, from the nearest to the farthest: the plates, which are hit, stand to the left of
// the first lane.
constexpr Sword SWORDS[] = {
    {"cardbattleanim_cardattackclose", {0.75, 1.6}},
    {"cardbattleanim_cardattackmedium", {2.9, 0}},
    {"cardbattleanim_cardattackfar", {0.3, 1.1}},
};
constexpr Point AI_PLAYER_SWORD_OFFSET{20, 100};

}  // namespace

// The clips are painted for the player's attacks, which go up. The opponent's are their mirror image.
void SwordAttackFeedback::Play() {
    const CardBO attacker = Card(mData.source);
    const bool isLocal = attacker.OwnerSide() == Side::LOCAL;
    const Sword& sword = SWORDS[LaneIndex(attacker.Channel())];
    const Point plate =
        mSession.layers->positioner.PositionOf(PlacesOf(Opposing(attacker.OwnerSide())).picture);
    const Point offset = isLocal ? Point{} : AI_PLAYER_SWORD_OFFSET;

    const auto clip = platform::Make<FeedbackClip>(sword.clip);
    clip->SetScaleY(isLocal ? 1 : -1);
    PlayClip(clip, {plate.x + sword.position.x + offset.x, plate.y + sword.position.y + offset.y});
}

void SwordAttackFeedback::OnAnimReachLabel(std::string_view label) {
    if (label == "SwordTravel") mSession.sounds->PlaySFX(ESoundEffects::DUEL_SWORD_TRAVEL);
}

}  // namespace driftpeak::screen::cardgame
