#include "driftpeak/project/save/VEXMData.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"

namespace driftpeak::project {

VEXMDataImpl& VEXMData::Store() { return common::ManagerA::Provide<VEXMDataImpl>(); }
std::int32_t VEXMData::GetNextId() { return CurrentSave().currentIndex--; }
VEXMJSONSave& VEXMData::CurrentSave() { return Store().CurrentSave(); }
void VEXMData::Save(bool alsoOnServer) { Store().Save(alsoOnServer); }

}  // namespace driftpeak::project
