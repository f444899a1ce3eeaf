#include "driftpeak/module/map/node/DuelFriendNode.hpp"

#include <algorithm>
#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::map {

using cardgame::ECardGameContext;

namespace {

constexpr std::int32_t FRIEND_CHARACTER = 23;

bool IsCard(std::int32_t itemTemplateId) {
    const auto& items = common::ManagerA::GetManager<project::InventoryManagerGame>()->GameCacheLogic();
    return std::dynamic_pointer_cast<project::CardTemplate>(items.GetTemplateById(itemTemplateId)) != nullptr;
}

}  // namespace

void DuelFriendNode::LinkFriendToNode(std::shared_ptr<project::FriendData> linked) {
    constexpr double PICTURE_SIZE = 48;
    mFriend = std::move(linked);
    if (BDStoryNode()->completed) return;
    const auto picture = mobile::Assets().GetImage("common_default_character_picture");
    picture->SetWidth(PICTURE_SIZE);
    picture->SetHeight(PICTURE_SIZE);
    AddToNode(picture, 21, 26);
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
    if (mFriend) intro.characterName = mFriend->Name;
}

}  // namespace driftpeak::screen::map
