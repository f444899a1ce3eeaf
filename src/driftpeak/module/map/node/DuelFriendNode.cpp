/*
 * Turns a plain duel into one against a friend, by extending the duel data and the intro that
 * DuelNode prepares. Friend and deck arrive separately, and the duel data can be built without
 * either.
 */
#include "driftpeak/module/map/node/DuelFriendNode.hpp"

#include "driftpeak/project/deck/DeckUtil.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::map {

using duel::ECardGameContext;

namespace {

constexpr std::int32_t FRIEND_CHARACTER = 23;

}  // namespace

// The node's record must be set before this call. The picture is added only while the duel isn't
// completed.
void DuelFriendNode::LinkFriendToNode(std::shared_ptr<project::FriendData> linked) {
    constexpr platform::Point PICTURE_SIZE{48, 48};
    mFriend = std::move(linked);
    if (!BDStoryNode()->completed)
        AddToNode(platform::Make<utils::FacebookPictureDisplay>(mFriend->ExternalId, PICTURE_SIZE), 21, 15);
}

void DuelFriendNode::SetDeck(const std::string& commaSeparated) {
    mDeck = project::DeckUtil::ReadDeck(commaSeparated);
}

DuelData DuelFriendNode::GetDuelData() const {
    DuelData duel = DuelNode::GetDuelData();
    duel.isFriendDuel = true;
    duel.characterId = {FRIEND_CHARACTER};
    duel.cardGameContext = mFriend ? ECardGameContext::DUEL_FRIEND_STORY_MAP_CONTEXT
                                   : ECardGameContext::DUEL_DEFAULT_FRIEND_STORY_MAP_CONTEXT;
    // Without a loaded deck, deckId keeps what DuelNode gave it.
    if (DeckLoaded()) duel.deckId = mDeck;
    duel.friendInfo = mFriend;
    return duel;
}

// Replaces the character's name that ShowDuelIntroPopup has already filled in.
void DuelFriendNode::CompleteIntro(DuelInfoPopupData& intro) const {
    if (!mFriend) return;
    intro.characterName = mFriend->Name;
    intro.friendId = mFriend->ExternalId;
}

}  // namespace driftpeak::screen::map
