#include "driftpeak/project/RegisterGeneratedCode.hpp"

#include "driftpeak/project/energy/EnergyMessages.hpp"
#include "driftpeak/project/inventory/Cards.hpp"
#include "driftpeak/project/inventory/DeckMessages.hpp"
#include "driftpeak/project/league/Leagues.hpp"
#include "driftpeak/project/questvex/Quests.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"

namespace driftpeak::project {

void RegisterGeneratedCode() {
    RegisterInventoryRecords();
    RegisterDeckMessages();
    RegisterMapRecords();
    RegisterEnergyMessages();
    RegisterQuestRecords();
    RegisterLeagueRecords();
}

}  // namespace driftpeak::project
