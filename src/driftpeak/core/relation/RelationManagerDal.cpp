/*
 * Hands `Receive` the manager together with one handler for each of the six relation responses; a
 * new kind of response needs its handler in this list too.
 */
#include "driftpeak/core/relation/RelationManagerDal.hpp"

#include "driftpeak/core/relation/RelationManager.hpp"

namespace driftpeak::core {

RelationManagerDal::RelationManagerDal(RelationManager& manager) {
    Receive(manager, &RelationManager::OnAddRelationResponse, &RelationManager::OnAnswerRelationResponse,
            &RelationManager::OnCancelRelationResponse, &RelationManager::OnGetRelationsResponse,
            &RelationManager::OnRemoveRelationResponse, &RelationManager::OnUpdateRelationOnlineResponse);
}

}  // namespace driftpeak::core
