// Knows the interactive objects of the area, and lets the player's avatar use them: the server says when it
// is their turn, and the avatar goes there.
//
// The world tells the manager of the objects that come into it, and updates them. Those that a game makes by
// `CreateInteractiveObject` are known before that.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/interactiveobject/InteractiveobjectManagerDal.hpp"
#include "framework/iso/ISceneManager.hpp"
#include "framework/world/interactiveobject/InteractiveObject.hpp"

namespace framework {

class InteractiveObjectEvent : public platform::Event {
public:
    static constexpr platform::EventType EVENT_ON_START_INTERACT = "Event OnStartInteract";
    static constexpr platform::EventType EVENT_ON_STOP_INTERACT = "Event OnStopInteract";
    static constexpr platform::EventType EVENT_ON_UPDATE_INTERACT = "Event OnUpdateInteract";

    using Event::Event;

    bool success = false;
    std::int32_t interactiveObjectId = 0;
    std::int32_t slotId = 0;
    std::int32_t queuePosition = 0;
};

class InteractiveObjectManager : public common::AbstractManager,
                                 public ISceneManager,
                                 public driftpeak::core::IInteractiveobjectResponse {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.interactiveobject::InteractiveObjectManager";
    using ObjectPointer = std::shared_ptr<InteractiveObject>;

    void Init() override;
    void Dispose() override;

    // Makes an object from a description. The caller must put it into the world.
    ObjectPointer CreateInteractiveObject(std::shared_ptr<ObjectInfo> info);
    const std::vector<ObjectPointer>& GetInteractiveObjectList() const { return mObjects; }
    // Null if there is none.
    ObjectPointer FindInteractiveObjectByID(std::int32_t itemId) const;
    // Forgets all objects. If the player's avatar is using one, that ends.
    void UnLoad();

    // Asks the server whether the player's avatar may use an object. An event brings the answer. If it is
    // yes, the avatar is on its way by then.
    void StartInteract(std::int32_t itemId, std::int32_t slotId);
    void StopInteract(std::int32_t itemId);

    bool IsActive() const override { return AbstractManager::IsActive(); }
    std::int32_t ManageableItemType() const override;
    void AddSceneObject(const GeometryPointer& object) override;
    void RemoveSceneObject(const GeometryPointer& object) override;
    // Objects that a game has made for the next area stay.
    void ClearSceneObject() override {
        std::erase_if(mObjects, [](auto& object) { return object->IsDisposed(); });
    }
    void Update(std::uint32_t frames) override;

    // Called by the data access when the server answers.
    void OnStartInteractResponse(driftpeak::core::StartInteractResponse& response) override;
    void OnStopInteractResponse(driftpeak::core::StopInteractResponse& response) override;
    void OnUpdateInteractResponse(driftpeak::core::UpdateInteractResponse& response) override;

private:
    template <class Response>
    void TellAnswer(platform::EventType type, const Response& response);
    // Sends the player's avatar to a place at the object. From then on, it uses the object.
    static void Use(const InteractiveObject& object, const tovra::Point3D& place);

    std::shared_ptr<driftpeak::core::InteractiveobjectManagerDal> mDal;
    std::vector<ObjectPointer> mObjects;
};

}  // namespace framework
