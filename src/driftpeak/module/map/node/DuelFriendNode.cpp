#include "driftpeak/module/map/node/DuelFriendNode.hpp"

#include <algorithm>
#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::map {

using duel::ECardGameContext;

namespace {

constexpr std::int32_t FRIEND_CHARACTER = 23;

bool IsCard(std::int32_t itemTemplateId) {
    const auto& items = common::ManagerA::Require<project::InventoryManagerGame>().GameCacheLogic();
    return items.FindTemplate<project::CardTemplate>(itemTemplateId) != nullptr;
}

}  // namespace

void DuelFriendNode::LinkFriendToNode(std::shared_ptr<project::FriendData> linked) {
    constexpr platform::Point PICTURE_SIZE{48, 48};
    mFriend = std::move(linked);
    if (!BDStoryNode()->completed)
        AddToNode(platform::Make<utils::FacebookPictureDisplay>(mFriend->ExternalId, PICTURE_SIZE), 21, 15);
}

void DuelFriendNode::SetDeck(const std::string& commaSeparated) {
    std::vector<std::string> texts;
    boost::split(texts, commaSeparated, boost::is_any_of(","));
    mDeck.clear();
    for (const std::string& text : texts)
        if (const std::int32_t card = LeadingInteger(text); card != 0 && IsCard(card)) mDeck.push_back(card);
    if (mDeck.empty())
        mDeck.assign(project::VEXMDefaultDataUtil::DEFAULT_DECK.begin(),
                     project::VEXMDefaultDataUtil::DEFAULT_DECK.end());
}

DuelData DuelFriendNode::GetDuelData() const {
    DuelData duel = DuelNode::GetDuelData();
    duel.isFriendDuel = true;
    duel.characterId = {FRIEND_CHARACTER};
    duel.cardGameContext = mFriend ? ECardGameContext::DUEL_FRIEND_STORY_MAP_CONTEXT
                                   : ECardGameContext::DUEL_DEFAULT_FRIEND_STORY_MAP_CONTEXT;
    if (DeckLoaded()) duel.deckId = mDeck;
    duel.friendInfo = mFriend;
    return duel;
}

void DuelFriendNode::CompleteIntro(DuelInfoPopupData& intro) const {
    if (!mFriend) return;
    intro.characterName = mFriend->Name;
    intro.friendId = mFriend->ExternalId;
}

}  // namespace driftpeak::screen::map
