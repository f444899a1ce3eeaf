#include "driftpeak/project/RegisterGeneratedCode.hpp"

#include "driftpeak/project/inventory/Cards.hpp"
#include "driftpeak/project/inventory/DeckMessages.hpp"

namespace driftpeak::project {

void RegisterGeneratedCode() {
    RegisterInventoryRecords();
    RegisterDeckMessages();
}

}  // namespace driftpeak::project
