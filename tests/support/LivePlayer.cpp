/*
 * Plays one side of a live duel without a person, with the game's own manager and duel logic,
 * against a server in the same process. The server's messages drive it: a new duel leads to a
 * request for a round, the round to a choice of cards, and the opponent's cards to the playing of
 * the round, whose end asks for the next round or reports the result. After each round the state
 * is written as text that can be compared with the other player's. Update has to be called
 * repeatedly, as messages only arrive with answers.
 */
#include "support/LivePlayer.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "common/core/servercom/ServerAnswer.hpp"
#include "common/core/servercom/ServerComHTTP.hpp"
#include "driftpeak/duel/FusionUtil.hpp"
#include "driftpeak/duel/LivePvpUtil.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/base/Text.hpp"
#include "support/FakeServerCom.hpp"

namespace test {

using namespace driftpeak::duel;
using namespace driftpeak::project;

// Hands each request to the server as a post would, and tells what is in the answer.
class LivePlayer::Channel : public FakeServerCom {
public:
    Channel(GameServer& server, std::string token) : mServer(server), mToken(std::move(token)) {}

    // The answer is read and its events are sent before this returns. A handler may thus run, and
    // send further requests, inside the call that made the request. Messages that aren't server
    // messages are passed over.
    bool CallXTAMF(std::shared_ptr<const common::AbstractRequest> request) override {
        const platform::ByteArray body = common::WriteRequestBody(mToken, {&request, 1});
        const auto answer =
            common::ServerAnswer::Read(platform::AsBytes(mServer.Respond(platform::AsText(body))));
        for (const platform::Value& message : answer->messages)
            if (const auto* const record = message.TryGet<std::shared_ptr<platform::Record>>())
                if (auto* const event = dynamic_cast<common::ServerMessage*>(record->get()))
                    event->DispatchOn(*this);
        return true;
    }

private:
    GameServer& mServer;
    const std::string mToken;
};

namespace {

// The cards are read at the first call and then kept for all players of the program. An unknown id
// gives null.
std::shared_ptr<const ItemTemplate> FindCard(std::int32_t id) {
    static const auto cards = [] {
        std::map<std::int32_t, std::shared_ptr<const CardTemplate>> byId;
        for (const auto& card : ReadCards()) byId[card->id] = card;
        return byId;
    }();
    const auto found = cards.find(id);
    return found == cards.end() ? nullptr : found->second;
}

// A player with 20 points, card 12 with attack 300 in slot 0, card 7 in the graveyard and cards 9
// and 3 elsewhere gives "20 mat 0:12*300 graveyard 7 others 3 9".
std::string ToText(Duel& duel, Side side) {
    PlayerBO& player = duel.Player(side);
    std::string text = std::to_string(player.HP()) + " mat";
    for (const CardSlot& slot : player.GameMat().CardSlotList())
        if (const CardBO card = slot.ContainedCard())
            text += ' ' + std::to_string(slot.CardSlotIndex()) + ':' + std::to_string(card.CardTemplateId()) +
                    '*' + std::to_string(card.AttackPower());
    // The order of these cards counts, as effects draw cards from the graveyard by chance.
    text += " graveyard";
    for (const CardBO card : player.GameMat().Graveyard())
        text += ' ' + std::to_string(card.CardTemplateId());
    // Deck and hand are put together and sorted, so neither the order of these cards nor their
    // split between deck and hand makes two texts differ.
    std::vector<std::int32_t> others;
    for (const CardList& cards : {player.GameMat().Deck(), player.PlayerHand().CardsInHand()})
        for (const CardBO card : cards) others.push_back(card.CardTemplateId());
    std::ranges::sort(others);
    text += " others";
    for (const std::int32_t id : others) text += ' ' + std::to_string(id);
    return text;
}

}  // namespace

// The chance starts from the player's id, so the same player draws the same series of numbers in
// each run.
LivePlayer::LivePlayer(GameServer& server, LiveDuels::Player player, std::shared_ptr<Manager> manager)
    : mServer(server),
      mPlayer(std::move(player)),
      mManager(std::move(manager)),
      mChance(static_cast<std::uint64_t>(mPlayer.externalId)) {}

void LivePlayer::OnCreated() {
    mChannel = platform::Make<Channel>(mServer, mPlayer.token);
    // A manager takes the game's channel when it is started. So this player's channel is put there for that
    // moment.
    auto& slot = common::ManagerA::EngineCom;
    const auto former = slot.Get();
    slot.Clear();
    slot.Set(mChannel);
    mManager->Init();
    slot.Clear();
    // Managers that are started later must find the former channel again, not that of this player.
    slot.Set(former);

    using Event = LivePvPManagerEvent;
    mManager->AddEventListener(Event::ON_START_DUEL_NOTIFICATION, {this, &LivePlayer::OnStartDuel});
    mManager->AddEventListener(Event::ON_START_ROUND_NOTIFICATION, {this, &LivePlayer::OnStartRound});
    mManager->AddEventListener(Event::ON_KLANG_READY_NOTIFICATION, {this, &LivePlayer::OnKlangReady});
    mManager->AddEventListener(Event::ON_OPPONENT_SURRENDER,
                               {this, [this] { mEnd = EDuelEndResult::OPPONENT_SURRENDER; }});
    // The server sends the end message after a regular end too. OnBrokenOff tells the two cases
    // apart.
    for (const auto type : {Event::ON_KLANG_END_NOTIFICATION, Event::TIMEOUT_OCCURED})
        mManager->AddEventListener(type, {this, &LivePlayer::OnBrokenOff});
}

LivePlayer::~LivePlayer() { mManager->Dispose(); }

void LivePlayer::Update() {
    // The server can't send on its own. A ping gives it an answer in which waiting messages can
    // travel.
    if (!mDuel || mChannel->awaitsNotifications) mChannel->CallXTAMF(std::make_shared<common::PingRequest>());
}

void LivePlayer::OnStartDuel(const StartDuelEvent& event) {
    const DuelData data = LivePvpUtil::MakeDuel(event.responseObject, mPlayer.externalId, FindCard);
    // An end left over from an earlier duel would make OnBrokenOff overlook that this one is
    // broken off.
    mEnd.reset();
    mIsBrokenOff = false;
    mStates.clear();
    mDuel = std::make_unique<Duel>(
        data,
        Duel::Surroundings{.getTemplateById = FindCard,
                           .random = mChance,
                           .seed = GetDuelSeed(data, platform::NumberToText(mPlayer.externalId), mChance),
                           .playerFriends = data.aiFriendQuantity,
                           .opponentFriends = data.friendQuantity,
                           .display = this});
    // The opponent works on the duel, so it is made after it. It calls PlayRound once the cards
    // that OnKlangReady passes to it are to be played.
    mOpponent = platform::Make<AwayPlayer>(*mDuel, platform::Callback<void()>(this, &LivePlayer::PlayRound));
    // Comes last, because the round may already start within this call and needs both the duel and
    // the opponent.
    mManager->DoStartRoundRequest();
}

void LivePlayer::OnStartRound() {
    PlayerBO& player = mDuel->CurrentLocalPlayer();
    player.PickMissingCards();
    mOpponent->StartPickCard();
    // Taken after both sides have drawn and before any card is laid. The server compares it with
    // the other player's, so both must take it at the same point.
    const auto checksum = static_cast<double>(mDuel->GetChecksum());
    const std::int32_t round = mDuel->rounds->CurrentRound();
    if (mMood == Mood::SURRENDERS) {
        mEnd = EDuelEndResult::PLAYER_SURRENDER;
        return mManager->DoSurrenderRequest(checksum, round);
    }
    // Without this request the server goes on waiting for both sides, and the round never gets
    // played.
    if (mMood == Mood::FALLS_SILENT) return;
    player.chosenCards = ChooseCards();
    auto placements = player.PlayerHand().RetreiveCardPlacedForLivePvP(player.chosenCards);
    // The server hears of no cards, but chosenCards keeps them and PlayRound lays them here. If
    // there were any, the two players' states differ from then on.
    if (mMood == Mood::CHEATS) placements.clear();
    mManager->DoKlangReadyRequest(checksum, round, placements);
}

// Goes through the hand and collects the slots for each card. A slot that this choice already uses
// is allowed only if no card lies there yet and the two cards can be fused.
CardPlacements LivePlayer::ChooseCards() {
    PlayerBO& player = mDuel->CurrentLocalPlayer();
    CardPlacements chosen;
    for (const CardBO card : player.PlayerHand().CardsInHand()) {
        std::vector<int> slots;
        for (const CardSlot& slot : player.GameMat().CardSlotList()) {
            const auto other = std::ranges::find(chosen, slot.CardSlotIndex(), &CardPlacement::slot);
            if (slot.CardFitsInSlot(card) &&
                (other == chosen.end() ||
                 (!slot.ContainedCard() && FusionUtil::IsFusionPossible({*mDuel, other->card}, card))))
                slots.push_back(slot.CardSlotIndex());
        }
        // A card that would fit is still kept in the hand about one time in five, which varies the
        // duels.
        if (slots.empty() || mChance.Next() < 0.2) continue;
        // With three slots a draw of 0.5 gives 1.5, which is cut to index 1.
        const auto drawn = static_cast<std::size_t>(mChance.Next() * static_cast<double>(slots.size()));
        chosen.push_back({card.Index(), slots[drawn]});
    }
    return chosen;
}

void LivePlayer::OnKlangReady(const KlangReadyEvent& event) {
    mOpponent->OnKlangReadyNotification(event.responseObject);
}

// The cards must lie on the mat before the result is calculated, and the result must be there
// before the round is played. The choice is cleared, so that it isn't laid again in the next
// round.
void LivePlayer::PlayRound() {
    PlayerBO& player = mDuel->CurrentLocalPlayer();
    player.PlaceChosenCards(true);
    player.chosenCards.clear();
    mDuel->rounds->CalculateRoundResult();
    mDuel->rounds->PlayRound();
}

void LivePlayer::OnRoundEnd(Duel&) {
    // The state is written before the request, as the next round may begin inside that call and
    // change the duel.
    WriteState();
    mManager->DoStartRoundRequest();
}

void LivePlayer::OnGameEnd(Duel& duel, EDuelEndResult result) {
    WriteState();
    // Set before the request, whose answer may already bring the end message. Without it
    // OnBrokenOff would take a regular end for a broken duel.
    mEnd = result;
    mManager->DoKlangEndRequest(static_cast<double>(duel.GetChecksum()),
                                GetWinnerId(result, duel.duelInfo, mPlayer.externalId));
}

void LivePlayer::OnBrokenOff() {
    // If this player already knows how the duel ended, the message only confirms it.
    if (!mEnd) mIsBrokenOff = true;
}

// The player with the starting advantage comes first, whichever side that is here. One player
// writes local before opponent and the other the reverse, so the texts of equal states are equal.
void LivePlayer::WriteState() {
    const bool isFirst = mDuel->duelInfo.startingAdvantage == EStartingAdvantage::LOCAL_PLAYER;
    const Side first = isFirst ? Side::LOCAL : Side::OPPONENT;
    mStates.push_back(ToText(*mDuel, first) + " | " + ToText(*mDuel, Opposing(first)));
}

}  // namespace test
