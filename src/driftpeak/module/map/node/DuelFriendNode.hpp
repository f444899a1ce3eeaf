// A duel against a friend's deck.
#pragma once

#include "driftpeak/module/map/node/DuelNode.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"

namespace driftpeak::screen::map {

class DuelFriendNode : public DuelNode {
public:
    using DuelNode::DuelNode;

    void LinkFriendToNode(std::shared_ptr<project::FriendData> linked);
    // The friend to fight here; null if no friend of the player plays the game.
    const std::shared_ptr<project::FriendData>& Friend() const { return mFriend; }

    // Takes the friend's deck: card templates with commas between them. If that is no deck, it is the one of
    // new players.
    void SetDeck(const std::string& commaSeparated);
    bool DeckLoaded() const { return !mDeck.empty(); }

    DuelData GetDuelData() const override;

protected:
    void CompleteIntro(DuelInfoPopupData& intro) const override;

private:
    std::shared_ptr<project::FriendData> mFriend;
    std::vector<std::int32_t> mDeck;
};

}  // namespace driftpeak::screen::map
