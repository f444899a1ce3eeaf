// Friends and ignored players. What the player asks for is checked against the known relations before it goes
// to the server; whatever comes of it is told by a `RelationEvent`. Without a connection, no event comes.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/relation/RelationCacheLogic.hpp"
#include "driftpeak/core/relation/RelationEvent.hpp"
#include "driftpeak/core/relation/RelationManagerDal.hpp"

namespace driftpeak::core {

class RelationManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.relation::RelationManager";
    // The two directions of a relation count separately.
    static constexpr std::size_t MAX_RELATION = 9999;

    // From this call on, the manager is active. While it isn't, the server's answers are ignored.
    void Init() override;
    void Dispose() override;

    const RelationCacheLogic& CacheLogic() const { return mCacheLogic; }

    // Both take the id of the other avatar.
    void AddRelation(std::int32_t avatarId, RelationTypes type);
    void RemoveRelation(std::int32_t avatarId, RelationTypes type);
    // Takes back what the player has asked for.
    void CancelRelation(std::int32_t avatarId, RelationTypes type);
    // Answers what the other avatar has asked for.
    void AnswerRelation(std::int32_t avatarId, RelationTypes type,
                        RelationStatuses status = RelationStatuses::ACCEPTED);

    // The server is asked once. Later calls are answered at once.
    void RequestRelationList();
    bool AreRelationsCached() const { return mAreRelationsCached; }
    // Forgets all relations. The next request goes to the server again.
    void Clear();

    // Called by the data access when the server answers.
    void OnAddRelationResponse(AddRelationResponse& response);
    void OnAnswerRelationResponse(AnswerRelationResponse& response);
    void OnCancelRelationResponse(CancelRelationResponse& response);
    void OnGetRelationsResponse(GetRelationsResponse& response);
    void OnRemoveRelationResponse(RemoveRelationResponse& response);
    void OnUpdateRelationOnlineResponse(UpdateRelationOnlineResponse& response);

protected:
    virtual std::shared_ptr<RelationManagerDal> CreateDal() {
        return platform::Make<RelationManagerDal>(*this);
    }
    virtual void SendListRequest() { mDal->DoAmfRequest(GetRelationsRequest()); }
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<RelationEvent>(type);
    }
    common::AbstractDal& Dal() const { return *mDal; }

    // Handles an answer that holds the whole list of relations.
    template <class Response>
    void OnRelationList(const Response& response) {
        if (!ValidateServerResponse(response, RelationEvent::RELATION_LIST)) return;
        mAreRelationsCached = true;
        mCacheLogic.ClearRelation();
        for (const auto& relation : response.relations) Put(relation);
        Tell(RelationEvent::RELATION_LIST, ERelationCode::SUCCESS);
    }

private:
    // A change that the player asks for: of which kind of relation, and with whom.
    struct Wish {
        platform::EventType event;
        const char* operation;
        std::int32_t avatarId;
        RelationTypes type;
    };
    bool IsPossible(const Wish& wish);
    void Refuse(const Wish& wish, std::int32_t code, const std::string& reason = "");
    template <class Request>
    static Request MakeRequest(const Wish& wish);

    // False if the server refuses, which is told by an event, or if the manager isn't active.
    bool ValidateServerResponse(const common::AbstractResponse& response, platform::EventType type);
    void Put(const std::shared_ptr<Relation>& relation);
    bool RemoveIfKnown(const std::shared_ptr<Relation>& relation);
    void OnPairEnded(const RelationPairResponse& response, platform::EventType type);
    void OnPairChanged(const RelationPairResponse& response, platform::EventType type);
    void Tell(platform::EventType type, std::int32_t code, const Relation* relation = nullptr,
              RelationStatuses status = {});

    RelationCacheLogic mCacheLogic;
    std::shared_ptr<RelationManagerDal> mDal;
    bool mAreRelationsCached = false;
};

}  // namespace driftpeak::core
