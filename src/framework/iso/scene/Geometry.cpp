/*
 * Holds an object's state and raises `mNeedUpdate` when its place, orientation or layer is set.
 * The behavior holds a link back to the object, made in `OnCreated` or `SetBehavior`, and handed
 * over whenever the behavior is replaced.
 */
#include "framework/iso/scene/Geometry.hpp"

#include <utility>

namespace framework {

namespace {

std::int32_t NextInstanceId() {
    static std::int32_t next = 0;
    return next++;
}

}  // namespace

Geometry::Geometry(std::shared_ptr<Mesh> mesh, std::shared_ptr<IBehavior> behavior)
    : mInstanceId(NextInstanceId()), mMesh(std::move(mesh)), mBehavior(std::move(behavior)) {}

Geometry::~Geometry() {
    // The behavior is shared and may outlive the object, so it must not keep a pointer to it.
    if (mBehavior) mBehavior->SetTarget(nullptr);
}

void Geometry::OnCreated() {
    DisplayContainer::OnCreated();
    AddChild(mMesh);
    SetTouchable(false);
    if (mBehavior) mBehavior->SetTarget(this);
}

void Geometry::SetPosition3D(const tovra::Point3D& position) {
    mPosition3D = position;
    mNeedUpdate = true;
}

void Geometry::SetOrientation(int orientation) {
    mOrientation = orientation;
    mNeedUpdate = true;
}

void Geometry::Rotate(int orientation) {
    if (orientation == mOrientation) return;
    SetOrientation(orientation);
    mMesh->RotateMesh(orientation);
}

void Geometry::SetLayer(Layers layer) {
    // Setting the same layer again leaves the object where it is shown, but still asks for an
    // update.
    if (layer != mLayer) RemoveFromParent();
    mLayer = layer;
    mNeedUpdate = true;
}

void Geometry::SetBehavior(std::shared_ptr<IBehavior> behavior) {
    if (mBehavior) mBehavior->SetTarget(nullptr);
    mBehavior = std::move(behavior);
    if (mBehavior) mBehavior->SetTarget(this);
}

void Geometry::SetBaseSpeed(double speed) {
    // Written as a negation to refuse NaN too, which `speed <= 0` would let through.
    if (!(speed > 0)) return;
    mBaseSpeed = speed;
    if (mBehavior) mBehavior->SetSpeed(speed);
}

void Geometry::Update(std::uint32_t frames) {
    if (mBehavior) mBehavior->Update(frames);
}

void Geometry::SetUsePreComputedDepth(bool isUsed) {
    mUsePreComputedDepth = isUsed;
    if (!isUsed) mPreComputedDepth = NO_DEPTH;
}

void Geometry::UpdateHeadingVector() {
    if (!mHeadingVector) return;
    // Orientations count from 1 and the table from 0: orientation 3 reads entry 2.
    const Heading& heading = HEADINGS[static_cast<std::size_t>(mOrientation - 1)];
    mHeadingVector->Set(heading.x, heading.y, 0);
}

void Geometry::Dispose() {
    const auto self = shared_from_this();  // whoever shows the object may be the last to hold it
    mIsDisposed = true;
    mDisplayStatus = ECullingState::CULLED;
    RemoveFromParent();
    // The member is emptied first, so code that runs during the behavior's disposal, and later the
    // destructor, finds no behavior here.
    if (const auto behavior = std::exchange(mBehavior, nullptr)) behavior->Dispose();
    DisplayContainer::Dispose();
}

std::string Geometry::toString() const {
    return "DtbId: " + std::to_string(mDtbId) + " Position: " + mPosition3D.toString();
}

}  // namespace framework
