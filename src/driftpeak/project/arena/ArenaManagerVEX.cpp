/*
 * Counts arena duels on the device and brings the server up to date with them. A finished duel
 * changes the cached set and registry and is noted as unsent. Unsent results then go out one at a
 * time, and Take merges a good answer with those still unsent. Both ways to a new set wait until
 * this sending has ended, since the results of a replaced set are dropped. Handlers that wait for
 * the sending share one queue.
 */
#include "driftpeak/project/arena/ArenaManagerVEX.hpp"

#include <algorithm>

#include "driftpeak/project/arena/ArenaRules.hpp"
#include "driftpeak/project/arena/EArenaConst.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/rating/AppRating.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "platform/base/Text.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using common::ManagerA;
using enum MatchResultTypes;

namespace {

bool IsDecided(const DuelArena& duel) {
    return duel.matchResultId == VICTORY || duel.matchResultId == DEFEAT;
}

// The unsent list holds numbers cut to 32 bits, so the opponent's number is cut the same way; a
// number too big for 32 bits would otherwise never match.
std::shared_ptr<DuelArena> FindUnsentDuel(const Matches& matches, std::int32_t id) {
    const auto found = std::ranges::find(
        matches.duels, id, [](const auto& duel) { return platform::ToInt32(duel->externalId); });
    return found == matches.duels.end() ? nullptr : *found;
}

}  // namespace

std::shared_ptr<Matches> ArenaManagerVEX::GetCurrentUserMatches() const {
    return mCache.GetMatchesByExternalId(IFacebookManagerMobile::OwnNumber());
}

std::shared_ptr<PlayerRegistry> ArenaManagerVEX::GetCurrentUserPlayerRegistry() const {
    return mCache.GetPlayerRegistryByExternalId(IFacebookManagerMobile::OwnNumber());
}

// --- Sets ---

void ArenaManagerVEX::GetArenaDuel(const Deck& deck, const DoneHandler& onDone) {
    const auto onSet = [this, onDone](const GetDuelArenaResponse* response) {
        if (response && response->matches && response->playerRegistry)
            Take(response->matches, response->playerRegistry);
        CompletePendingDuelArenas(onDone);  // the new set may show results that the server lacks
    };
    // A new set takes the place of the old one, and its results with it.
    CompletePendingDuelArenas({this, [this, deck, onSet] {
                                   const auto request = std::make_shared<GetDuelArenaRequest>();
                                   request->cardTemplatesId = deck;
                                   request->externalId = IFacebookManagerMobile::OwnNumber();
                                   AskServer<GetDuelArenaResponse>(mSetQuestion, request, {this, onSet});
                               }});
}

EArenaManagerError ArenaManagerVEX::PayDuelArena(const DoneHandler& onDone) {
    if (ManagerA::Require<CurrencyManagerProject>().GetAmount(core::CurrencyTypes::RMT) <
        EArenaConst::PAY_NEW_DUEL_COST)
        return EArenaManagerError::NOT_ENOUGH_CURRENCY;
    // The currency changes only once a set has come, so a failed purchase leaves it alone, yet
    // still calls the handler. Saving comes after both changes.
    const auto onSet = [this, onDone](const PayDuelArenaResponse* response) {
        if (response && response->matches) {
            Take(response->matches, GetCurrentUserPlayerRegistry());
            ManagerA::Require<CurrencyManagerProject>().UpdateCurrency(
                core::CurrencyTypes::RMT, EArenaConst::PAY_NEW_DUEL_COST, MoneyTypes::MONEY_BUY);
            VEXMData::Save();
        }
        onDone();
    };
    CompletePendingDuelArenas({this, [this, onSet] {
                                   const auto request = std::make_shared<PayDuelArenaRequest>();
                                   request->externalId = IFacebookManagerMobile::OwnNumber();
                                   AskServer<PayDuelArenaResponse>(mPurchase, request, {this, onSet});
                               }});
    return EArenaManagerError::NONE;
}

void ArenaManagerVEX::SetDuelArenaDeck(const Deck& deck) {
    if (!ManagerA::EngineCom->IsConnected()) return;
    const auto request = std::make_shared<SetDuelArenaDeckRequest>();
    request->cardsTemplateId = deck;
    request->externalId = IFacebookManagerMobile::OwnNumber();
    ManagerA::EngineCom->CallXTAMF(request);
}

// Replaces the cached records with the server's without losing what the device knows. Sets with
// the same date are one set: duels decided here but PENDING there are counted again, on the
// server's records, which lack them. Two such wins from stage 0 bring 50 and then 100 points and
// lead to stage 2. With another date, the unsent list ends up empty.
void ArenaManagerVEX::Take(const std::shared_ptr<Matches>& matches,
                           const std::shared_ptr<PlayerRegistry>& registry) {
    std::erase(matches->duels, nullptr);
    // Must be read before PutMatches puts the new set in its place.
    const auto known = GetCurrentUserMatches();
    std::vector<std::int32_t> unsent;
    if (known && known->lastDateGenerated == matches->lastDateGenerated) {
        unsent = mCache.UnsentDuels();
        // The settings list the unsent duels, but may be lost, or older than the save.
        for (const auto& duel : known->duels) {
            const std::int32_t id = platform::ToInt32(duel->externalId);
            if (IsDecided(*duel) && std::ranges::find(unsent, id) == unsent.end()) unsent.push_back(id);
        }
        // An entry stays only while the device has a result and the server has none. The test also
        // counts the duel, and the order matters: from stage 0, a win and then a defeat end at
        // stage 0, the reverse at stage 1.
        std::erase_if(unsent, [&](std::int32_t id) {
            const auto own = FindUnsentDuel(*known, id);
            const auto duel = FindUnsentDuel(*matches, id);
            if (!own || !IsDecided(*own) || !duel || duel->matchResultId != PENDING) return true;
            if (registry) ArenaRules::CountDuel(*duel, own->matchResultId, *matches, *registry);
            return false;
        });
    }
    mCache.SetUnsentDuels(unsent);
    mCache.PutMatches(matches);
    if (registry) mCache.PutPlayerRegistry(registry);
    FindNames(*matches);
}

void ArenaManagerVEX::FindNames(const Matches& matches) {
    auto* const network = ManagerA::GetManager<IFacebookManagerMobile>();
    if (!network) return;
    // The handler shares ownership of the duel, so it can still write the names after another set
    // has replaced this one.
    for (const auto& duel : matches.duels)
        network->GetPlayerName(platform::NumberToText(duel->externalId), {this, [duel](const FBUserBO& user) {
                                                                              duel->firstName =
                                                                                  user.first_name;
                                                                              duel->lastName = user.last_name;
                                                                          }});
}

// --- Duels ---

void ArenaManagerVEX::StartDuelArena(double opponentExternalId) {
    const auto matches = GetCurrentUserMatches();
    const auto duel = matches ? ArenaRules::FindDuel(*matches, opponentExternalId) : nullptr;
    if (!duel)
        return tovra::Log::Report("ArenaManagerVEX/StartDuelArena", "Duel not found", tovra::Log::ERROR);
    duel->matchResultId = STARTED;
}

void ArenaManagerVEX::CountDuel(double opponentExternalId, MatchResultTypes result) {
    const auto matches = GetCurrentUserMatches();
    const auto registry = GetCurrentUserPlayerRegistry();
    const auto duel = matches ? ArenaRules::FindDuel(*matches, opponentExternalId) : nullptr;
    // A duel that has its result is left alone, so a second report brings no points, quest
    // progress or unsent entry.
    if (!duel || !registry || IsDecided(*duel)) return;
    ArenaRules::CountDuel(*duel, result, *matches, *registry);
    mCache.PutUnsentDuel(opponentExternalId);
    if (result == VICTORY)
        LocalQuestActionListener::Notify(ActionTypes::DUEL_ARENA_WIN, QuestTargetTypes::REPETITION, 1, true);
    LocalQuestActionListener::Notify(ActionTypes::DUEL_ARENA_PLAY, QuestTargetTypes::REPETITION, 1, true);
}

void ArenaManagerVEX::CompleteDuelArena(double opponentExternalId, MatchResultTypes result,
                                        const DoneHandler& onDone) {
    // Counting comes first, so the multiplier below is that of the next win: a win at stage 1
    // leads to stage 2, and 4 is passed.
    CountDuel(opponentExternalId, result);
    if (const auto matches = GetCurrentUserMatches())
        AppRating::GetInstance().ValidateScoreMultiplier(GetMultiplier(matches->bonusTypeId));
    CompletePendingDuelArenas(onDone);
}

void ArenaManagerVEX::LoseUnfinishedDuels() {
    const auto matches = GetCurrentUserMatches();
    if (!matches) return;
    // The copy keeps the loop valid even if the set's list changes while CountDuel notifies the
    // quests. The defeats are only noted as unsent here; CompletePendingDuelArenas sends them.
    for (const auto& duel : std::vector(matches->duels))
        if (duel->matchResultId == STARTED) CountDuel(duel->externalId, DEFEAT);
}

// --- Results for the server ---

void ArenaManagerVEX::CompletePendingDuelArenas(const DoneHandler& onDone) {
    // Only the first handler in the queue starts a run; later ones join it. The handler is queued
    // before sending, because a run with nothing to send ends within this call.
    mAwaitingResults.push_back(onDone);
    if (mAwaitingResults.size() == 1) SendNextResult();
}

// Sends the first unsent result that the cached set confirms; OnResultHeard calls this again for
// the next. Without a set, a connection or a decided duel, the run ends.
void ArenaManagerVEX::SendNextResult() {
    const auto matches = GetCurrentUserMatches();
    std::shared_ptr<DuelArena> duel;
    if (matches && ManagerA::EngineCom->IsConnected())
        for (const std::int32_t id : mCache.UnsentDuels()) {
            const auto known = FindUnsentDuel(*matches, id);
            // An older save may not know how a duel has ended. Then it can be fought again.
            if (!duel && known && IsDecided(*known)) duel = known;
        }
    if (!duel) return EndSending();
    const auto request = std::make_shared<CompleteDuelArenaRequest>();
    // The record has the full number, the unsent list only 32 bits of it.
    request->opponentExternalId = duel->externalId;
    request->matchResultId = duel->matchResultId;
    request->externalId = IFacebookManagerMobile::OwnNumber();
    AskServer<CompleteDuelArenaResponse>(mCompletion, request, {this, &ArenaManagerVEX::OnResultHeard}, true);
}

void ArenaManagerVEX::OnResultHeard(const CompleteDuelArenaResponse* response) {
    if (response && response->exception &&
        response->exception->code == CompleteDuelArenaResponse::OPPONENT_INEXISTANT) {
        // The unsent results belong to the set, so they go with it. The exception then ends the
        // run below.
        mCache.SetUnsentDuels({});
        mCache.ClearMatches();
        mCache.ClearPlayerRegistry();
    }
    if (!response || response->exception || !response->matches || !response->playerRegistry)
        return EndSending();
    // Read before Take rewrites the list. If 3 become 2, the server has accepted one and the next
    // can go; if 3 remain, the run ends and they wait for another.
    const std::size_t unsent = mCache.UnsentDuels().size();
    Take(response->matches, response->playerRegistry);
    // A server that takes none must not be asked for ever.
    mCache.UnsentDuels().size() < unsent ? SendNextResult() : EndSending();
}

void ArenaManagerVEX::EndSending() {
    // The queue is emptied before the handlers run, as one of them may call
    // CompletePendingDuelArenas again. That call then finds an empty queue and starts a run of its
    // own.
    for (const DoneHandler& onDone : std::exchange(mAwaitingResults, {})) onDone();
}

// --- Friends ---

void ArenaManagerVEX::GetFriendDeckByExternalId(const std::string& uid, const DeckHandler& onDeck) {
    SetDuelArenaDeck(DeckUtil::GetSelectedDeckTemplateIdArray());
    const auto request = std::make_shared<GetDeckByExternalIdRequest>();
    request->externalId = platform::TextToNumber(uid);
    const auto onAnswer = [this, uid, onDeck](const GetDeckByExternalIdResponse* response) {
        if (response && response->exception)
            tovra::Log::Report("ArenaManagerVEX/GetFriendDeckByExternalId", response->exception->message,
                               tovra::Log::ERROR);
        else if (response)
            mFriendDecks[uid] = response->deck;
        // After a failure this is the last deck that came for the friend, or an empty text if none
        // has.
        onDeck(GetDeckStringByExternalId(uid));
    };
    AskServer<GetDeckByExternalIdResponse>(mDeckQuestion, request, {this, onAnswer}, true);
}

std::string ArenaManagerVEX::GetDeckStringByExternalId(const std::string& uid) const {
    const auto known = mFriendDecks.find(uid);
    return known == mFriendDecks.end() ? "" : known->second;
}

}  // namespace driftpeak::project
