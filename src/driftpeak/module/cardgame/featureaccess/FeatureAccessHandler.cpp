/*
 * Works out which duel features are open, from the lesson, the kind of duel, the finished quests
 * and the deck. Init stores the answers as flags, and RestrainAccess later applies the one for
 * spells to the mat, so it needs Init to have run and the session's cards to exist.
 */
#include "driftpeak/module/cardgame/featureaccess/FeatureAccessHandler.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/questvex/QuestVocabulary.hpp"

namespace driftpeak::screen::cardgame {

using project::EImportantQuestsTemplateIds;

namespace {

bool IsDone(EImportantQuestsTemplateIds quest) {
    // Without a quest manager, a quest counts as not done.
    const auto* const quests = common::ManagerA::GetManager<project::QuestManagerVEX>();
    return quests && quests->IsQuestCompleted(static_cast<std::int32_t>(quest));
}

bool IsSpell(const std::shared_ptr<project::Card>& card) {
    const auto cardTemplate = std::dynamic_pointer_cast<const project::CardTemplate>(
        DuelSession::GetTemplateById(card->itemTemplateId));
    // A template that isn't in the cache, or is no card template, gives null here and counts as no
    // spell.
    return cardTemplate && cardTemplate->cardTypeId == project::CardTypes::SPELL_TYPE;
}

}  // namespace

void FeatureAccessHandler::Init() {
    const DuelData& info = mSession.info;
    const EFlowHandlerList lesson = info.selectedTutorial;
    const bool isLive = info.cardGameContext == ECardGameContext::LIVE_PVP_DUEL;
    const bool isAgainstPlayer = info.arenaDuelPlayerInfo || isLive ||
                                 info.cardGameContext == ECardGameContext::DUEL_FRIEND_BAR_CONTEXT;

    // One reason is enough. Without a lesson or the finished quest, a single spell in the deck
    // still opens the spell slots.
    const bool hasSpells = isAgainstPlayer || lesson == EFlowHandlerList::SPELL_TUTO ||
                           IsDone(EImportantQuestsTemplateIds::SPELL_TUTORIAL_QUEST) ||
                           std::ranges::any_of(info.selectedDeck, IsSpell);
    // The monster lesson hides the slots even if the player has spells already.
    mHideSpells = lesson == EFlowHandlerList::MONSTER_TUTO || !hasSpells;

    // Unlike spells, power-ups have no fallback to what the player owns: outside their lesson and
    // duels against players, only the quest opens them.
    const bool hasPowerUps = isAgainstPlayer || lesson == EFlowHandlerList::POWER_UPS_TUTO ||
                             IsDone(EImportantQuestsTemplateIds::POWER_UP_TUTORIAL_QUEST);
    // There are no power-ups in live duels, as the other device would not know of them.
    mPowerUpsEnabled = lesson != EFlowHandlerList::MONSTER_TUTO && lesson != EFlowHandlerList::SPELL_TUTO &&
                       !isLive && hasPowerUps;
    // The lesson on power-ups has them enabled, but does not let the player buy any.
    mAllowBuyingPowerUps = lesson != EFlowHandlerList::POWER_UPS_TUTO;
}

void FeatureAccessHandler::RestrainAccess() {
    if (mHideSpells) mSession.cards->HideSpellSlots();
}

}  // namespace driftpeak::screen::cardgame
