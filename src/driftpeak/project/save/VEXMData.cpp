#include "driftpeak/project/save/VEXMData.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"

namespace driftpeak::project {

using common::ManagerA;

VEXMDataImpl& VEXMData::Store() {
    if (!ManagerA::HasManager(VEXMDataImpl::DEFINITION))
        ManagerA::SetManager(VEXMDataImpl::DEFINITION, platform::Make<VEXMDataImpl>());
    return *ManagerA::GetManager<VEXMDataImpl>();
}

std::int32_t VEXMData::GetNextId() { return CurrentSave().currentIndex--; }
VEXMJSONSave& VEXMData::CurrentSave() { return Store().CurrentSave(); }
void VEXMData::Save(bool alsoOnServer) { Store().Save(alsoOnServer); }

}  // namespace driftpeak::project
