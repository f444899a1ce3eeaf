// Counts the kinds of cards that the player has got since the last look at them.
#pragma once

#include <map>

#include "driftpeak/project/inventory/Cards.hpp"
#include "platform/event/EventDispatcher.hpp"

namespace driftpeak::project {

class NewObjectCounterEvent : public platform::Event {
public:
    static constexpr platform::EventType VALUE_CHANGED =
        "com.ziruvurizor.driftpeak.project.inventory.events.NewObjectCounterEvent::VALUE_CHANGED";

    explicit NewObjectCounterEvent(std::int32_t amount) : Event(VALUE_CHANGED), newItemAmount(amount) {}
    const std::int32_t newItemAmount;
};

class NewObjectCounter : public platform::EventDispatcher {
public:
    // While this is off, what is put and removed changes nothing.
    bool IsTracking() const { return mIsTracking; }
    void SetIsTracking(bool isTracking) { mIsTracking = isTracking; }

    void AddTemplate(const ItemTemplate& itemTemplate) {
        if (IsTracked(itemTemplate)) mObjectMap[itemTemplate.id] = false;
    }
    void OnObjectAddedToCache(const ItemTemplate& itemTemplate) { SetNew(itemTemplate, true); }
    void OnObjectRemovedFromCache(const ItemTemplate& itemTemplate) { SetNew(itemTemplate, false); }

    std::int32_t NewObjectCount() const;
    std::int32_t GetNewObjectCountForTemplate(std::int32_t itemTemplateId) const;
    // Sets the count to 0 without telling anybody.
    void ResetCounter();

private:
    static bool IsTracked(const ItemTemplate& itemTemplate) {
        return dynamic_cast<const CardTemplate*>(&itemTemplate) != nullptr;
    }
    void SetNew(const ItemTemplate& itemTemplate, bool isNew);

    bool mIsTracking = true;
    std::map<std::int32_t, bool> mObjectMap;  // whether the card is new, by its template
};

}  // namespace driftpeak::project
