/*
 * Answers questions about the cached relations: who is related to the player, how, and who is
 * online. Queries pick from the store and give back lists of their own, so sorting never disturbs
 * the store, though the lists share its Relation objects. Orders are built from stable steps, in
 * which the last step weighs most and earlier ones decide among equals.
 */
#include "driftpeak/core/relation/RelationCacheLogic.hpp"

#include <algorithm>

#include "platform/base/NameOrder.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::core {

using RelationList = RelationCacheLogic::RelationList;

namespace {

bool IsBeforeByName(const std::shared_ptr<Relation>& left, const std::shared_ptr<Relation>& right) {
    return platform::IsBeforeByName(left->avatarName, right->avatarName);
}

// Without onlineFirst the list passes through in the order it came in.
RelationList Arrange(RelationList list, bool onlineFirst) {
    return onlineFirst ? RelationCacheLogic::SortOnlineList(std::move(list)) : list;
}

}  // namespace

// The store isn't sorted by these numbers: one that isn't set has no place among the others.
RelationList RelationCacheLogic::GetRelationByExternalId(double externalId) const {
    RelationList relations;
    std::ranges::copy_if(
        GetRelationList(), std::back_inserter(relations),
        [externalId](double each) { return each == externalId; }, &Relation::externalId);
    return relations;
}

// Gives the whole relation and not just an id: the first match if there are several, null if there
// is none.
std::shared_ptr<Relation> RelationCacheLogic::GetAvatarIdByFacebookUid(const std::string& uid) const {
    const RelationList relations = GetRelationByExternalId(platform::TextToNumber(uid));
    return relations.empty() ? nullptr : relations.front();
}

// An avatar can have several relations of different types, so the id alone isn't enough to pick
// one.
std::shared_ptr<Relation> RelationCacheLogic::Find(std::int32_t avatarId, RelationTypes type) const {
    const RelationList relations = GetRelationByAvatarIdTo(avatarId);
    const auto found = std::ranges::find(relations, type, &Relation::relationTypeId);
    return found == relations.end() ? nullptr : *found;
}

bool RelationCacheLogic::IsOnline(std::int32_t avatarId) const {
    const RelationList relations = GetRelationByAvatarIdTo(avatarId);
    // The first relation stands for all that the avatar has. An unknown avatar counts as offline.
    return !relations.empty() && relations.front()->avatarToOnline;
}

std::string RelationCacheLogic::GetName(std::int32_t avatarId) const {
    const RelationList relations = GetRelationByAvatarIdTo(avatarId);
    return relations.empty() ? "" : relations.front()->avatarName;
}

// Has one entry for each relation, in the store's order, and is empty for an unknown avatar.
std::vector<RelationTypes> RelationCacheLogic::GetTypeList(std::int32_t avatarId) const {
    std::vector<RelationTypes> types;
    for (const auto& relation : GetRelationByAvatarIdTo(avatarId)) types.push_back(relation->relationTypeId);
    return types;
}

RelationStatuses RelationCacheLogic::GetStatus(std::int32_t avatarId, RelationTypes type) const {
    const auto relation = Find(avatarId, type);
    // Without such a relation the result is the status of value 0; use Find to tell the two apart.
    return relation ? relation->relationStatusId : RelationStatuses{};
}

RelationList RelationCacheLogic::GetRelationListOnline() const {
    RelationList online;
    std::ranges::copy_if(GetRelationList(), std::back_inserter(online), &Relation::avatarToOnline);
    return online;
}

RelationList RelationCacheLogic::GetRelationListByType(RelationTypes type, bool onlineFirst) const {
    return Arrange(mRelations.GetBy<&Relation::relationTypeId>(type), onlineFirst);
}

RelationList RelationCacheLogic::GetRelationListByStatus(RelationStatuses status, bool onlineFirst) const {
    return Arrange(mRelations.GetBy<&Relation::relationStatusId>(status), onlineFirst);
}

RelationList RelationCacheLogic::GetRelationListByZoneId(std::int32_t zoneId, bool onlineFirst) const {
    // The zone is compared with the relation's serverId.
    return Arrange(mRelations.GetBy<&Relation::serverId>(zoneId), onlineFirst);
}

RelationList RelationCacheLogic::GetRelationListSortByName(bool onlineFirst,
                                                           std::optional<RelationTypes> type) const {
    RelationList sorted = type ? GetRelationListByType(*type) : GetRelationList();
    // Names come before the online step, which keeps their order within both halves: Bob
    // (offline), Anna (offline), Carl (online) become Anna, Bob, Carl and then, with onlineFirst,
    // Carl, Anna, Bob.
    std::ranges::stable_sort(sorted, IsBeforeByName);
    return Arrange(std::move(sorted), onlineFirst);
}

RelationList RelationCacheLogic::GetRelationListSortByType(bool onlineFirst, bool byName) const {
    RelationList sorted = SortTypeList(GetRelationList());
    // Works on one run of neighbours of the same type at a time. The first of a run always matches
    // its own type, so end lies beyond part and the loop moves on.
    for (auto part = sorted.begin(); part != sorted.end();) {
        const RelationTypes type = (*part)->relationTypeId;
        const auto end = std::find_if(part, sorted.end(),
                                      [type](const auto& each) { return each->relationTypeId != type; });
        if (byName) std::stable_sort(part, end, IsBeforeByName);
        // Stays within the run, so an offline friend still stands before an online relation of
        // another type.
        if (onlineFirst) std::stable_partition(part, end, std::mem_fn(&Relation::avatarToOnline));
        part = end;
    }
    return sorted;
}

RelationList RelationCacheLogic::GetPendingListSortByType(bool byName) const {
    // Here the online state outranks the type, unlike in GetRelationListSortByType: an online
    // relation of another type stands before an offline friend.
    return SortOnlineList(SortTypeList(GetRelationListByStatus(RelationStatuses::PENDING)), byName);
}

RelationList RelationCacheLogic::SortOnlineList(RelationList list, bool byName) {
    if (byName) std::ranges::stable_sort(list, IsBeforeByName);
    // Must follow the sort by name, which would otherwise mix online and offline again.
    std::ranges::stable_partition(list, std::identity(), &Relation::avatarToOnline);
    return list;
}

RelationList RelationCacheLogic::SortTypeList(RelationList list) {
    // Only moves friends to the front. The other types aren't sorted among themselves but keep the
    // order they had.
    std::ranges::stable_partition(
        list, [](RelationTypes type) { return type == RelationTypes::FRIEND; }, &Relation::relationTypeId);
    return list;
}

}  // namespace driftpeak::core
