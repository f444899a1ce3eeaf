// The help of friends, between the opponent's choice of cards and the end of the pick phase: it heals the
// player, or hurts the opponent, at once. Each friend helps once a day, and three can in a round.
#pragma once

#include "driftpeak/duel/EffectBO.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"

namespace driftpeak::project {
struct FriendData;
}

namespace driftpeak::screen::cardgame {

using namespace duel;

class FriendHelpHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void OnAiChoseCards();
    void OnPickPhaseEnd();
    bool IsLocked() const { return mIsLocked; }
    // Says whether the friend helps. If not, the player is told why, unless help is locked.
    bool OnFriendHelpRequest(const std::string& externalId);

    // When the friend can help again; null when they can now.
    static std::optional<platform::Date> HelpsAgainAt(const project::FriendData& friendData);

private:
    void OnHelpShown();

    bool mIsLocked = true;
    int mRequestsDone = 0;
    bool mIsHelpShown = false;
    EffectBO mEffect;  // what the last help does
};

}  // namespace driftpeak::screen::cardgame
