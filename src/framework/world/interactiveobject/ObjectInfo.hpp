// What an interactive object is, and who uses it now. What using it does, a subclass says.
//
// Avatars go straight to an object with slots. One without slots may have a queue: then others wait until it
// is their turn.
#pragma once

#include <string>
#include <vector>

#include "driftpeak/core/avatar/AbstractAvatar.hpp"
#include "tovraToolKit/display/ApplicationDomain.hpp"
#include "tovraToolKit/math/Point3D.hpp"

namespace framework {

class InteractiveObject;

struct ObjectInfoTemplate {
    std::int32_t objectType = 0;
    std::string name;
    bool hasQueue = false;  // counts only for an object without slots
    bool hasMultiplayer = false;
    bool hasServerCommunication = false;
    std::int32_t itemId = 0;
    std::int32_t slotCount = 0;
    std::int32_t avatarsForSpecialAnim = 0;  // how many avatars must use the object for its special animation
};

// Places around an object.
struct ObjectSpots {
    tovra::Point3D world;     // where the object stands
    tovra::Point3D interact;  // where an avatar stands that uses it
    tovra::Point3D wait;      // where avatars wait for their turn
    tovra::Point3D out;
};

// A variant of an animation. Of several idle ones, each has a probability.
struct AnimState {
    std::string anim;
    std::int32_t state = 1;
    double probability = -1;
};
struct EObjectState {
    static constexpr const char* IDLE = "idle";
    static constexpr const char* INTERACT = "interact";
};

class ObjectInfo : public platform::Object, public platform::IDisposable {
public:
    using AvatarPointer = std::shared_ptr<driftpeak::core::AbstractAvatar>;

    ObjectInfo(ObjectInfoTemplate about, const ObjectSpots& spots)
        : mTemplate(std::move(about)), mSpots(spots) {}
    void Dispose() override;

    const ObjectInfoTemplate& Template() const { return mTemplate; }
    const ObjectSpots& Spots() const { return mSpots; }

    // Adds an avatar to those that use the object. The list keeps the order in which they came.
    void AddAvatar(const AvatarPointer& avatar) { mAvatars.push_back(avatar); }
    void RemoveAvatar(const AvatarPointer& avatar);
    bool FindAvatar(const AvatarPointer& avatar) const;
    bool GetAvatarIsInteracting() const { return !mAvatars.empty(); }
    // Starts the special animation when enough avatars use the object, and ends it when there are too few.
    void TriggerSpecialAnim();

    // Starts the interaction, but only if it is the player's own avatar.
    void DoAction(const AvatarPointer& avatar);
    virtual void StopInteraction() {}

    // The clips of the object's animations, named "object_idle_2_1": by animation, angle and variant.
    std::shared_ptr<const tovra::ApplicationDomain> customDomain;
    std::int32_t angle = 2;
    std::vector<AnimState> alternateIdleList = {{EObjectState::IDLE, 1, 1}};
    // The object in the world that shows this one.
    std::weak_ptr<InteractiveObject> interactiveObjectGeometry;

protected:
    virtual void StartInteraction() {}
    virtual void DoStartSpecialAnim() {}
    virtual void DoStopSpecialAnim() {}

    static bool IsMyAvatar(const AvatarPointer& avatar);
    // Called when the avatar no longer uses the object. If the object has no slots, the next avatar can use
    // it now.
    void RemoveCurrentAvatar(const AvatarPointer& avatar);

private:
    const ObjectInfoTemplate mTemplate;
    const ObjectSpots mSpots;
    std::vector<AvatarPointer> mAvatars;
    bool mIsSpecialAnimOn = false;
};

}  // namespace framework
