#include "driftpeak/project/save/VEXMData.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"

namespace driftpeak::project {

VEXMDataImpl& VEXMData::Store() { return common::ManagerA::Provide<VEXMDataImpl>(); }

// Only a damaged save has counted down to the smallest number, and stays there.
std::int32_t VEXMData::GetNextId() {
    std::int32_t& next = CurrentSave().currentIndex;
    return next == INT32_MIN ? next : next--;
}

VEXMJSONSave& VEXMData::CurrentSave() { return Store().CurrentSave(); }
void VEXMData::Save(bool alsoOnServer) { Store().Save(alsoOnServer); }

}  // namespace driftpeak::project
