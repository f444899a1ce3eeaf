/*
 * Answers requests inside the process, with a `GameServer` built from the current runtime, the
 * inventory's cards and the local people. An exception prepared in the session takes precedence
 * over the server's answer.
 */
#include "driftpeak/project/server/MockManager.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/facebook/LocalPeople.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "driftpeak/project/server/GameServer.hpp"
#include "driftpeak/project/server/OpponentDecks.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::project {

using common::ManagerA;

namespace {

std::vector<double> ListPlayers() {
    std::vector<double> players;
    // Only people marked as playing can become opponents; their textual ids become the numbers
    // that the server compares.
    for (const LocalPerson& person : ReadLocalPeople(platform::Runtime::Current().files))
        if (person.plays) players.push_back(platform::TextToNumber(person.user.uid));
    return players;
}

OpponentDecks CollectCards() {
    std::vector<std::shared_ptr<const CardTemplate>> cards;
    const auto& items = ManagerA::Require<InventoryManagerGame>().CacheLogic();
    // Items of the card type that aren't a `CardTemplate` are passed over, so the list holds no
    // null.
    for (const auto& item : items.GetItemTemplateByItemTypeId(core::ItemTypes::CARD))
        if (const auto card = std::dynamic_pointer_cast<const CardTemplate>(item)) cards.push_back(card);
    return OpponentDecks(std::move(cards));
}

// People, cards and stored state are read once, here; later changes to them don't reach a running
// server. The factor 0x1p53 spreads a fractional draw over whole seeds: 0.5 becomes 2 to the power
// of 52.
std::shared_ptr<GameServer> CreateServer() {
    auto& runtime = platform::Runtime::Current();
    return std::make_shared<GameServer>(
        GameServer::Surroundings{
            .clock = runtime.clock,
            .chance = platform::RandomSource(static_cast<std::uint64_t>(runtime.random.Next() * 0x1p53)),
            .newestVersion = ManagerA::Util->GetVar("client", "version").value_or(""),
            .people = ListPlayers(),
            .makeDeck = std::bind_front(&OpponentDecks::MakeDeck, CollectCards()),
            // Device and server always agree, so that nobody has to choose between their saves.
            .findSave = [](double) { return VEXMData::Store().OwnUserSave(); },
            .keepState = ServerStateFile::Write},
        ServerStateFile::Read());
}

}  // namespace

common::MockResponse MockManager::GetMessageResponse(const common::AbstractRequest& request) {
    if (auto prepared = Session().RetrieveException(request); prepared.mockedData) return prepared;
    // Creation waits until a request gets past the prepared exceptions, and the server then stays,
    // since its state in memory must carry over between requests.
    if (!mServer) mServer = CreateServer();
    return {.mockedData = mServer->Answer(request)};
}

}  // namespace driftpeak::project
