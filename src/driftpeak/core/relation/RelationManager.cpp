/*
 * Checks the player's wishes against the cached relations, sends those that pass to the server,
 * and turns the answers into events. A sent request changes nothing here: the cache waits for the
 * server's answer. Each wish is packed into a `Wish`, passes `IsPossible` and then its own test,
 * and ends in `Refuse` or in a request. Answers pass `ValidateServerResponse` before they touch
 * the cache, and the cache is changed before the event goes out, so that listeners already find
 * the new state. `Init` has to come first, as it creates the data access that requests need.
 */
#include "driftpeak/core/relation/RelationManager.hpp"

#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using tovra::Log;
using Event = RelationEvent;
using Code = ERelationCode;

namespace {

constexpr const char* INACTIVE = "Manager is deactivate, request wasn't send.";
constexpr const char* NOT_FOUND = "Relation not found, request wasn't send.";

void Warn(const std::string& operation, const std::string& message) {
    Log::Report("RelationManager :: " + operation, message, Log::WARNING);
}

// Gives the direction that starts from the avatar who asked for the relation. Its status is WAITING.
const Relation* FindInitiator(const RelationPairResponse& pair) {
    // Only `relationAB` is tested. If it isn't WAITING, `relationBA` is taken whatever its status,
    // as when both are ACCEPTED. Half a pair gives the half that is there, an empty pair gives
    // null.
    const bool isFirst = pair.relationAB && pair.relationAB->relationStatusId == RelationStatuses::WAITING;
    return isFirst || !pair.relationBA ? pair.relationAB.get() : pair.relationBA.get();
}

}  // namespace

// --- Life ---

void RelationManager::Init() {
    // The data access has to exist before the manager turns active, since active methods use
    // `mDal` without a null check.
    mDal = CreateDal();
    Activate();
    InitComplete();
}

void RelationManager::Dispose() {
    // Comes first, so that an answer arriving from now on is ignored and can't fill the cache
    // again.
    Deactivate();
    if (mDal) mDal->Dispose();
    mCacheLogic.ClearRelation();
    mAreRelationsCached = false;
}

void RelationManager::Clear() {
    if (!IsActive()) return Warn("Clear", "Clear - Manager is deactivate.");
    mCacheLogic.ClearRelation();
    // Has to fall together with the cache. If it stayed true, `RequestRelationList` would report
    // success over an empty list and not ask the server.
    mAreRelationsCached = false;
}

// --- What the player asks for ---

bool RelationManager::IsPossible(const Wish& wish) {
    // The first test that fails decides the code: an unknown type on an inactive manager is told
    // as FAIL.
    if (!IsActive())
        Refuse(wish, Code::FAIL, INACTIVE);
    else if (!common::GetById(wish.type))
        Refuse(wish, Code::INVALID_RELATION_TYPE, "Invalid relation type.");
    else
        return true;
    return false;
}

// An empty reason skips the log, but the event still goes out. `wished` never enters the cache. It
// only lends its fields to `Tell`, which copies them before this method ends.
void RelationManager::Refuse(const Wish& wish, std::int32_t code, const std::string& reason) {
    if (!reason.empty()) Warn(wish.operation, reason);
    Relation wished;
    wished.avatarIdFrom = -1;
    wished.avatarIdTo = wish.avatarId;
    wished.relationTypeId = wish.type;
    Tell(wish.event, code, &wished);
}

// Fills just the two fields that the requests share. Others are up to the caller, and
// `AddRelation` leaves `strength` at 0.
template <class Request>
Request RelationManager::MakeRequest(const Wish& wish) {
    Request request;
    request.avatarId = wish.avatarId;
    request.relationTypeId = wish.type;
    return request;
}

void RelationManager::AddRelation(std::int32_t avatarId, RelationTypes type) {
    const Wish wish{Event::ADD_RELATION, "AddRelation", avatarId, type};
    if (!IsPossible(wish)) return;
    // The status doesn't matter here: a PENDING or REFUSED relation of this type blocks a new one
    // as well.
    if (mCacheLogic.IsTypeOf(avatarId, type)) return Refuse(wish, Code::RELATION_ALREADY_EXIST);
    // The limit holds only for avatars without a relation to them so far. One who is already a
    // friend can still be added under another type when the list is full.
    if (!mCacheLogic.IsRelation(avatarId) && mCacheLogic.GetRelationList().size() >= MAX_RELATION)
        return Refuse(wish, Code::MAX_RELATION_REACH,
                      "You have reach relation limit. This relation wouldn't be add:" +
                          std::to_string(avatarId) + " type:" + std::to_string(static_cast<int>(type)));
    mDal->DoAmfRequest(MakeRequest<AddRelationRequest>(wish));
}

void RelationManager::RemoveRelation(std::int32_t avatarId, RelationTypes type) {
    const Wish wish{Event::REMOVE_RELATION, "RemoveRelation", avatarId, type};
    if (!IsPossible(wish)) return;
    if (!mCacheLogic.IsTypeOf(avatarId, type)) return Refuse(wish, Code::USER2_DOES_NOT_EXIST, NOT_FOUND);
    mDal->DoAmfRequest(MakeRequest<RemoveRelationRequest>(wish));
}

void RelationManager::CancelRelation(std::int32_t avatarId, RelationTypes type) {
    const Wish wish{Event::CANCEL_RELATION, "CancelRelation", avatarId, type};
    if (!IsPossible(wish)) return;
    // A missing relation has status 0, which isn't WAITING, so this one test also covers avatars
    // without such a relation.
    if (mCacheLogic.GetStatus(avatarId, type) != RelationStatuses::WAITING)
        return Refuse(wish, Code::USER2_DOES_NOT_EXIST, NOT_FOUND);
    mDal->DoAmfRequest(MakeRequest<CancelRelationRequest>(wish));
}

void RelationManager::AnswerRelation(std::int32_t avatarId, RelationTypes type, RelationStatuses status) {
    const Wish wish{Event::ANSWER_RELATION, "AnswerRelation", avatarId, type};
    if (!IsPossible(wish)) return;
    if (!common::GetById(status))
        return Refuse(wish, Code::INVALID_RELATION_STATUS, "Invalid relation status.");
    const RelationStatuses current = mCacheLogic.GetStatus(avatarId, type);
    // Tested before PENDING, which decides the code: ACCEPTED for an ACCEPTED relation gives
    // INVALID_RELATION_STATUS, but ACCEPTED for a REFUSED one gives USER2_DOES_NOT_EXIST.
    if (current == status)
        return Refuse(wish, Code::INVALID_RELATION_STATUS, "Answer is already set at this status.");
    if (current != RelationStatuses::PENDING) return Refuse(wish, Code::USER2_DOES_NOT_EXIST, NOT_FOUND);
    auto request = MakeRequest<AnswerRelationRequest>(wish);
    request.relationStatusId = status;
    mDal->DoAmfRequest(request);
}

void RelationManager::RequestRelationList() {
    if (!IsActive()) {
        Warn("RequestRelationList", INACTIVE);
        return Tell(Event::RELATION_LIST, Code::FAIL);
    }
    // The flag turns true only when a whole list has arrived, so after a refusal the next call
    // asks the server again.
    if (mAreRelationsCached) return Tell(Event::RELATION_LIST, Code::SUCCESS);
    SendListRequest();
}

// --- What the server answers ---

bool RelationManager::ValidateServerResponse(const common::AbstractResponse& response,
                                             platform::EventType type) {
    if (!IsActive()) return false;
    if (!response.exception) return true;
    const std::int32_t code = response.exception->code;
    // Codes 2 to 5 are passed on as they are. Any other becomes FAIL: 4 stays 4, but 8 is told as
    // 1.
    const bool isTold = code >= Code::USER1_DOES_NOT_EXIST && code <= Code::REFUSED;
    Tell(type, isTold ? code : Code::FAIL);
    return false;
}

void RelationManager::Put(const std::shared_ptr<Relation>& relation) {
    if (relation) mCacheLogic.PutRelation(relation);
}

bool RelationManager::RemoveIfKnown(const std::shared_ptr<Relation>& relation) {
    if (!relation || !mCacheLogic.GetRelationById(relation->id)) return false;
    mCacheLogic.RemoveRelation(*relation);
    return true;
}

void RelationManager::OnPairChanged(const RelationPairResponse& response, platform::EventType type) {
    if (!ValidateServerResponse(response, type)) return;
    Put(response.relationAB);
    Put(response.relationBA);
    const Relation* const initiator = FindInitiator(response);
    Tell(type, initiator ? Code::SUCCESS : Code::FAIL, initiator,
         initiator ? initiator->relationStatusId : RelationStatuses{});
}

void RelationManager::OnPairEnded(const RelationPairResponse& response, platform::EventType type) {
    if (!ValidateServerResponse(response, type)) return;
    // Both removals need their own statement. Joined by `&&`, an unknown first half would keep the
    // second from being removed.
    const bool hadFirst = RemoveIfKnown(response.relationAB);
    const bool hadSecond = RemoveIfKnown(response.relationBA);
    Tell(type, hadFirst && hadSecond ? Code::SUCCESS : Code::FAIL, FindInitiator(response));
}

void RelationManager::OnAddRelationResponse(AddRelationResponse& response) {
    OnPairChanged(response, Event::ADD_RELATION);
}
void RelationManager::OnAnswerRelationResponse(AnswerRelationResponse& response) {
    OnPairChanged(response, Event::ANSWER_RELATION);
}
void RelationManager::OnCancelRelationResponse(CancelRelationResponse& response) {
    OnPairEnded(response, Event::CANCEL_RELATION);
}
void RelationManager::OnRemoveRelationResponse(RemoveRelationResponse& response) {
    OnPairEnded(response, Event::REMOVE_RELATION);
}
void RelationManager::OnGetRelationsResponse(GetRelationsResponse& response) { OnRelationList(response); }

void RelationManager::OnUpdateRelationOnlineResponse(UpdateRelationOnlineResponse& response) {
    if (!ValidateServerResponse(response, Event::UPDATE_ONLINE_RELATION)) return;
    Put(response.relation);
    // An answer without a relation changes nothing in the cache and is told as FAIL, although the
    // server sent no exception.
    Tell(Event::UPDATE_ONLINE_RELATION, response.relation ? Code::SUCCESS : Code::FAIL,
         response.relation.get());
}

void RelationManager::Tell(platform::EventType type, std::int32_t code, const Relation* relation,
                           RelationStatuses status) {
    const auto event = MakeEvent<Event>(type, code);
    // Without a relation, the event keeps its defaults: both avatar ids are -1, and the passed
    // status is left out.
    if (relation) {
        event->avatarFromId = relation->avatarIdFrom;
        event->avatarToId = relation->avatarIdTo;
        event->relationType = relation->relationTypeId;
        event->relationStatusId = status;
    }
    DispatchEvent(*event);
}

}  // namespace driftpeak::core
