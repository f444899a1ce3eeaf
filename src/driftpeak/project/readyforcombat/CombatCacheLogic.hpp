// The challenges that the player has sent and received, the kinds that there are, and who can be challenged.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/project/readyforcombat/Combats.hpp"

namespace driftpeak::project {

// Keeps challenges, their templates and friends in three separate stores, so clearing or removing
// in one leaves the others as they are. The accessors pass straight on to the stores and hand out
// shared pointers, so a change to a record is seen by whoever else holds it. Challenges can be
// found by id, sender, receiver or status, templates by id, and friends by their external id.
class CombatCacheLogic {
public:
    using Combats = std::vector<std::shared_ptr<Combat>>;

    // Null if there is none. The same is true of the other records.
    std::shared_ptr<Combat> GetCombatById(double id) const { return mCombats.GetById(id); }
    // With `sortById`, by rising id; they keep this order.
    Combats GetCombatBySenderExternalId(double externalId, bool sortById = false) {
        // The list is returned by value, so the caller may put or remove challenges while looping
        // over it. The method is not const, because sorting changes the order that the store
        // keeps.
        return mCombats.GetBy<&Combat::senderExternalId>(externalId, sortById);
    }
    Combats GetCombatByReceiverExternalId(double externalId, bool sortById = false) {
        return mCombats.GetBy<&Combat::receiverExternalId>(externalId, sortById);
    }
    Combats GetCombatByCombatStatusTypeId(std::int32_t statusId, bool sortById = false) {
        return mCombats.GetBy<&Combat::combatStatusTypeId>(statusId, sortById);
    }
    // Gives a reference rather than a copy, so copy the list before removing challenges in a loop
    // over it.
    const Combats& GetCombatList() const { return mCombats.GetList(); }
    void PutCombat(std::shared_ptr<Combat> combat) { mCombats.Put(std::move(combat)); }
    void RemoveCombat(const Combat& combat) { mCombats.Remove(combat); }
    void ClearCombat() { mCombats.Clear(); }

    std::shared_ptr<CombatTemplate> GetCombatTemplateById(std::int32_t id) const {
        return mTemplates.GetById(id);
    }
    const auto& GetCombatTemplateList() const { return mTemplates.GetList(); }
    void PutCombatTemplate(std::shared_ptr<CombatTemplate> combatTemplate) {
        mTemplates.Put(std::move(combatTemplate));
    }
    void RemoveCombatTemplate(const CombatTemplate& combatTemplate) { mTemplates.Remove(combatTemplate); }
    void ClearCombatTemplate() { mTemplates.Clear(); }

    std::shared_ptr<Friend> GetFriendByExternalId(double externalId) const {
        return mFriends.Get(externalId);
    }
    const auto& GetFriendList() const { return mFriends.GetList(); }
    void PutFriend(std::shared_ptr<Friend> player) { mFriends.Put(std::move(player)); }
    void RemoveFriend(const Friend& player) { mFriends.Remove(player); }
    void ClearFriend() { mFriends.Clear(); }

private:
    common::RecordStore<Combat, &Combat::senderExternalId, &Combat::receiverExternalId,
                        &Combat::combatStatusTypeId>
        mCombats;
    common::RecordStore<CombatTemplate> mTemplates;
    // A Friend has no id field of its own, so externalId serves as the key.
    common::KeyedRecordStore<Friend, &Friend::externalId> mFriends;
};

}  // namespace driftpeak::project
