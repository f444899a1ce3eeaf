// An object in an isometric world: where it stands, what it looks like, and what it does.
//
// The world places it on the screen, shows it while it is in view, and draws it before or behind the others.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "driftpeak/core/inventory/ItemKinds.hpp"
#include "framework/iso/IBehavior.hpp"
#include "framework/iso/scene/Mesh.hpp"

namespace framework {

enum class ECullingState {
    VISIBLE,
    CULLING,         // has just left the view
    CULLED,          // is not shown
    REQUESTCULLING,  // is to be taken out of view, wherever it is
};

class Geometry : public platform::DisplayContainer, public tovra::IUpdatable {
public:
    using Layers = driftpeak::core::Layers;
    static constexpr std::int32_t NO_ID = -1;
    static constexpr std::int32_t NO_DEPTH = -1;

    explicit Geometry(std::shared_ptr<Mesh> mesh, std::shared_ptr<IBehavior> behavior = nullptr);
    ~Geometry() override;

    // A number for this object alone. Objects that are made later have higher ones.
    std::int32_t InstanceId() const { return mInstanceId; }
    // The id of the item that the object stands for. The item's template has an id of its own.
    std::int32_t DtbId() const { return mDtbId; }
    void SetDtbId(std::int32_t id) { mDtbId = id; }
    std::int32_t ItemTemplateId() const { return mItemTemplateId; }
    void SetItemTemplateId(std::int32_t id) { mItemTemplateId = id; }

    // The middle of what the object covers of the ground, in tiles.
    const tovra::Point3D& Position3D() const { return mPosition3D; }
    void SetPosition3D(const tovra::Point3D& position);
    // Where on the screen the object's place lies, as the world last worked it out.
    platform::Point Position2D() const { return mPosition2D; }
    void SetPosition2D(platform::Point position) { mPosition2D = position; }

    // Which of the eight ways the object looks: from 1 to 8.
    int Orientation() const { return mOrientation; }
    void SetOrientation(int orientation);
    // Turns the object, and also its picture.
    void Rotate(int orientation = DEFAULT_ORIENTATION);

    // If the layer changes, the object leaves the list in which it was shown. Before it goes into the ground,
    // or out of it, it must be removed from the world, and added again after that.
    Layers Layer() const { return mLayer; }
    void SetLayer(Layers layer);

    const std::shared_ptr<Mesh>& GetMesh() const { return mMesh; }
    void LoadMesh(tovra::LoaderPriority priority = tovra::LoaderPriority::MEDIUM) {
        mMesh->Load(mOrientation, priority);
    }
    void UnloadMesh() { mMesh->Unload(); }

    const std::shared_ptr<IBehavior>& Behavior() const { return mBehavior; }
    void SetBehavior(std::shared_ptr<IBehavior> behavior);
    // How many tiles a second the object walks. Speeds that aren't above 0 are ignored.
    double BaseSpeed() const { return mBaseSpeed; }
    void SetBaseSpeed(double speed);
    void Update(std::uint32_t frames) override;

    // Set when the object has moved, turned or changed its layer, until the world has shown it anew.
    bool NeedUpdate() const { return mNeedUpdate; }
    void SetNeedUpdate(bool needUpdate) { mNeedUpdate = needUpdate; }
    ECullingState DisplayStatus() const { return mDisplayStatus; }
    void SetDisplayStatus(ECullingState status) { mDisplayStatus = status; }

    // When two objects both have such a depth, the higher one is drawn in front, wherever they stand. Objects
    // that move have none.
    std::int32_t PreComputedDepth() const { return mPreComputedDepth; }
    void SetPreComputedDepth(std::int32_t depth) { mPreComputedDepth = depth; }
    bool UsePreComputedDepth() const { return mUsePreComputedDepth; }
    void SetUsePreComputedDepth(bool isUsed);

    // An object with a heading vector is drawn like a plane that looks this way, however deep its box is. The
    // vector follows the object's orientation when `UpdateHeadingVector` is called.
    const std::optional<tovra::Point3D>& HeadingVector() const { return mHeadingVector; }
    void SetHeadingVector(const std::optional<tovra::Point3D>& heading) { mHeadingVector = heading; }
    void UpdateHeadingVector();

    // Takes the object from wherever it is shown, and ends what it does.
    void Dispose() override;
    bool IsDisposed() const { return mIsDisposed; }

    // "DtbId: 12 Position: x:3 y:4 z:0"
    std::string toString() const;

protected:
    void OnCreated() override;

private:
    const std::int32_t mInstanceId;
    std::int32_t mDtbId = NO_ID;
    std::int32_t mItemTemplateId = NO_ID;
    const std::shared_ptr<Mesh> mMesh;
    std::shared_ptr<IBehavior> mBehavior;
    tovra::Point3D mPosition3D;
    platform::Point mPosition2D;
    int mOrientation = DEFAULT_ORIENTATION;
    Layers mLayer = Layers::STATIC_OBJECT;
    double mBaseSpeed = 1;
    std::int32_t mPreComputedDepth = NO_DEPTH;
    bool mUsePreComputedDepth = true;
    bool mNeedUpdate = true;
    bool mIsDisposed = false;
    ECullingState mDisplayStatus = ECullingState::CULLED;
    std::optional<tovra::Point3D> mHeadingVector;
};
using GeometryPointer = std::shared_ptr<Geometry>;

}  // namespace framework
