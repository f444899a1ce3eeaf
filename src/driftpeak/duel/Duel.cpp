/*
 * Sets up a duel: takes over the record, picks the rule and display, creates the handlers, then
 * builds both decks and derives each side's life points from them. The handlers get a reference to
 * the duel while it is still being built, so the order of the members in the class decides what
 * exists when each one is made. The checksum and the seed are values on which the two devices of a
 * live duel have to agree.
 */
#include "driftpeak/duel/Duel.hpp"

#include "driftpeak/duel/EffectHandler.hpp"
#include "driftpeak/duel/MementoBO.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/duel/TargetRetreiver.hpp"
#include "driftpeak/duel/TriggerHandler.hpp"
#include "platform/base/RandomSource.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::duel {

namespace {

// One instance serves all duels that bring no handler of their own, so the base class must not
// keep anything that belongs to a single duel.
IDuelStarHandler& NormalRule() {
    static IDuelStarHandler rule;
    return rule;
}

IDuelDisplay& NoDisplay() {
    static IDuelDisplay display;
    return display;
}

std::vector<std::int32_t> GetTemplateIds(const std::vector<std::shared_ptr<project::Card>>& deck) {
    std::vector<std::int32_t> ids;
    for (const auto& card : deck) ids.push_back(card->itemTemplateId);
    return ids;
}

}  // namespace

// The record is moved into `duelInfo` first, so later members read `duelInfo` and not `data`.
// `star` must be set before `mDefinitions`, which asks it for extra triggers; only the local
// side's cards get them.
Duel::Duel(DuelData data, const Surroundings& surroundings)
    : duelInfo(std::move(data)),
      star(surroundings.star ? *surroundings.star : NormalRule()),
      display(surroundings.display ? *surroundings.display : NoDisplay()),
      pvp(duelInfo.cardGameContext == ECardGameContext::LIVE_PVP_DUEL),
      random(surroundings.random),
      memento(std::make_unique<MementoBO>(state)),
      targets(std::make_unique<TargetRetreiver>(*this)),
      triggers(std::make_unique<TriggerHandler>(*this)),
      effects(std::make_unique<EffectHandler>(*this, surroundings.seed)),
      rounds(std::make_unique<RoundHandler>(*this)),
      mDefinitions{CardDefinitions(surroundings.getTemplateById, surroundings.playerFriends,
                                   star.CreatedEffectByRule()),
                   CardDefinitions(surroundings.getTemplateById, surroundings.opponentFriends, {})},
      mPlayers{std::make_unique<PlayerBO>(*this, Side::LOCAL, duelInfo.playerFieldInactive),
               std::make_unique<PlayerBO>(*this, Side::OPPONENT, duelInfo.computerFieldInactive)} {
    CurrentLocalPlayer().GameMat().CreateDeck(GetTemplateIds(duelInfo.selectedDeck), mDefinitions[0]);
    CurrentOpponentPlayer().GameMat().CreateDeck(star.ModifyDeck(duelInfo.deckId), mDefinitions[1]);
    // Despite the name LOCAL_PLAYER, the device that has this advantage plays for the side that goes first.
    if (pvp.PvpModeEnabled() && duelInfo.startingAdvantage == EStartingAdvantage::LOCAL_PLAYER)
        pvp.StartGameOpponentPriority();
    // Life points are computed from the deck, so this has to come after both calls of
    // `CreateDeck`.
    for (const auto& player : mPlayers) {
        player->SetHP(player->GameMat().CalculateDeckHP());
        player->SetTotalHP(player->HP());
    }
}

Duel::~Duel() = default;

// The other device sees the two sides swapped. A sum doesn't depend on their order, so both get
// the same number.
std::int64_t Duel::GetChecksum() const {
    return CurrentLocalPlayer().GetChecksum() + CurrentOpponentPlayer().GetChecksum();
}

std::uint32_t GetDuelSeed(const DuelData& data, std::string_view ownUserId, platform::RandomSource& random) {
    if (data.startingAdvantage == EStartingAdvantage::LOCAL_PLAYER)
        return platform::ToUint32(platform::TextToNumber(ownUserId));
    if (const std::string opponentId = data.GetOpponentId(); !opponentId.empty())
        return platform::ToUint32(platform::TextToNumber(opponentId));
    return platform::ToUint32(random.Next() * 2147483647);
}

}  // namespace driftpeak::duel
