/*
 * Answers who the opponent is and copies a duel's record for another duel.
 */
#include "driftpeak/duel/DuelData.hpp"

#include "driftpeak/project/facebook/FriendData.hpp"

namespace driftpeak::duel {

namespace {

// A duel that favours no side counts as one that favours the other player.
EStartingAdvantage GetOpposite(std::optional<EStartingAdvantage> advantage) {
    return advantage == EStartingAdvantage::LOCAL_PLAYER ? EStartingAdvantage::AWAY_PLAYER
                                                         : EStartingAdvantage::LOCAL_PLAYER;
}

}  // namespace

// A friend takes precedence, even one whose id is empty: the other number is then not tried.
std::string DuelData::GetOpponentId() const {
    return friendInfo ? friendInfo->ExternalId : opponentExternalId;
}

DuelData DuelData::Clone(bool keepsFlow, bool swapsAdvantage) const {
    // The copy shares the cards, the friend and the story node with the original, because these
    // are held by shared pointers.
    DuelData copy = *this;
    if (!keepsFlow) copy.selectedTutorial = EFlowHandlerList::NONE;
    if (swapsAdvantage) copy.startingAdvantage = GetOpposite(startingAdvantage);
    copy.aiIsInfected = false;
    copy.shuffleDone = false;
    return copy;
}

}  // namespace driftpeak::duel
