// All relations that the server has told, and what others ask about them.
#pragma once

#include <optional>

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/relation/Relations.hpp"

namespace driftpeak::core {

class RelationCacheLogic {
public:
    using RelationList = std::vector<std::shared_ptr<Relation>>;

    // Replaces the relation of the same id.
    void PutRelation(const std::shared_ptr<Relation>& relation) { mRelations.Put(relation); }
    void RemoveRelation(const Relation& relation) { mRelations.Remove(relation); }
    void ClearRelation() { mRelations.Clear(); }

    // Null when there is none.
    std::shared_ptr<Relation> GetRelationById(std::int32_t id) const { return mRelations.GetById(id); }
    // Like `GetRelationByExternalId`, but gives the first relation alone, or null.
    std::shared_ptr<Relation> GetAvatarIdByFacebookUid(const std::string& uid) const;

    // These tell what another avatar is to the player.
    bool IsRelation(std::int32_t avatarId) const {
        return mRelations.HasAny<&Relation::avatarIdTo>(avatarId);
    }
    bool IsTypeOf(std::int32_t avatarId, RelationTypes type) const { return Find(avatarId, type) != nullptr; }
    bool IsOnline(std::int32_t avatarId) const;
    std::string GetName(std::int32_t avatarId) const;
    std::vector<RelationTypes> GetTypeList(std::int32_t avatarId) const;
    // 0, which is no status, if there is no such relation.
    RelationStatuses GetStatus(std::int32_t avatarId, RelationTypes type) const;
    // The first relation of the type, or null.
    std::shared_ptr<Relation> Find(std::int32_t avatarId, RelationTypes type) const;

    // All relations, by rising id.
    const RelationList& GetRelationList() const { return mRelations.GetList(); }
    RelationList GetRelationListOnline() const;
    // The relations that start from the avatar.
    RelationList GetRelationListByAvatarId(std::int32_t avatarId) const {
        return mRelations.GetBy<&Relation::avatarIdFrom>(avatarId);
    }
    // The relations that lead to the avatar.
    RelationList GetRelationByAvatarIdTo(std::int32_t avatarId) const {
        return mRelations.GetBy<&Relation::avatarIdTo>(avatarId);
    }
    RelationList GetRelationListByType(RelationTypes type, bool onlineFirst = false) const;
    RelationList GetRelationListByStatus(RelationStatuses status, bool onlineFirst = false) const;
    RelationList GetRelationListByZoneId(std::int32_t zoneId, bool onlineFirst = false) const;
    RelationList GetRelationByStrength(std::int32_t strength) const {
        return mRelations.GetBy<&Relation::strength>(strength);
    }
    // The relations to the avatars of one user of the account service.
    RelationList GetRelationByExternalId(double externalId) const;
    // All relations, or those of one type.
    RelationList GetRelationListSortByName(bool onlineFirst = false,
                                           std::optional<RelationTypes> type = std::nullopt) const;
    // Friends come first. Within each type, the list is sorted as asked.
    RelationList GetRelationListSortByType(bool onlineFirst = false, bool byName = false) const;
    // The requests that wait for the player's answer: first those of avatars that are online, then by type,
    // friends first.
    RelationList GetPendingListSortByType(bool byName = false) const;

    // Sorts avatars that are online to the front. Otherwise the order stays, unless it is to be by name.
    static RelationList SortOnlineList(RelationList list, bool byName = false);
    static RelationList SortTypeList(RelationList list);

private:
    common::RecordStore<Relation, &Relation::avatarIdFrom, &Relation::avatarIdTo, &Relation::relationTypeId,
                        &Relation::relationStatusId, &Relation::serverId, &Relation::strength>
        mRelations;
};

}  // namespace driftpeak::core
