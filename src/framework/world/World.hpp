// Loads an area, step by step: what the server has of it goes into the inventory's cache, along with what
// always stands there. The rest of the steps, and all that is shown, are those of a subclass.
//
// A world shows one area at a time: the next one takes the place of the last. The outcome is told by a
// `WorldEvent`.
#pragma once

#include <optional>

#include "driftpeak/core/area/AreaManager.hpp"
#include "driftpeak/core/inventory/InventoryCacheLogic.hpp"
#include "driftpeak/core/representation/RepresentationCacheLogic.hpp"
#include "framework/world/AreaData.hpp"
#include "framework/world/WorldEvent.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "util/command/CommandQueue.hpp"

namespace framework {

class World : public platform::DisplayContainer {
public:
    using AreaManager = driftpeak::core::AreaManager;
    using Contexts = driftpeak::core::Contexts;
    static constexpr std::int32_t NO_AREA = -1;

    // Takes the area manager. With null, no area can be loaded.
    explicit World(AreaManager* areaManager) : mAreaManager(areaManager) {}

    // Where the view starts, and how large it is.
    struct View {
        tovra::Point3D start;
        std::optional<platform::Point> size;
    };
    void LoadArea(std::int32_t areaId, std::shared_ptr<AreaIso> record = nullptr, const View& view = {});
    // Loads an area whose record is given as the bytes of its file.
    void LoadAreaFromBytes(std::int32_t areaId, std::span<const std::byte> bytes, const View& view = {});
    // Takes the area away. If it is still being loaded, that ends, and no event tells of it.
    virtual void UnloadArea();

    // The id of the last area that was loaded, even if that failed.
    std::int32_t DtbId() const { return mAreaId; }

    // In which surroundings the world is shown. Things can have other pictures in each; those without one use
    // the picture of the default surroundings.
    Contexts CurrentContext() const { return mCurrentContext; }
    void SetCurrentContext(Contexts context);
    Contexts DefaultContext() const { return mDefaultContext; }
    void SetDefaultContext(Contexts context) { mDefaultContext = context; }

protected:
    void OnCreated() override;

    // A step calls `ProcessToNextStep` when its work is done, now or later, or `Fail`. After the last step,
    // the world is ready.
    virtual void AddSteps(util::CommandQueue& steps);
    void ProcessToNextStep();
    void Fail(std::uint32_t code);
    virtual void OnContextChanged() {}
    void Tell(platform::EventType type, std::uint32_t code = EWorldCode::SUCCESS) {
        DispatchEvent(WorldEvent(type, code));
    }

    static driftpeak::core::InventoryCacheLogic& Inventory();
    static const driftpeak::core::RepresentationCacheLogic& Representation();
    // Null if there is no such area.
    std::shared_ptr<driftpeak::core::Area> FindArea() const;
    std::shared_ptr<driftpeak::core::AreaTemplate> FindAreaTemplate() const;
    // The area as its file has it. Null if there is no file, and again once the area is loaded.
    const std::shared_ptr<AreaIso>& AreaRecord() const { return mArea; }
    const View& StartView() const { return mView; }
    // The items for which objects are to stand in the area.
    const driftpeak::core::ItemList& AreaItems() const { return mItemsListDefinition; }

private:
    void GetPartialArea();
    void OnPartialArea(driftpeak::core::AreaManagerEvent& event);
    void GetDynamicAreaItem();
    void OnDynamicAreaItem(driftpeak::core::AreaManagerEvent& event);
    void AddStaticAreaItem();
    void FinishLoading();
    void StopListening();

    AreaManager* const mAreaManager;
    std::int32_t mAreaId = NO_AREA;
    std::shared_ptr<AreaIso> mArea;
    View mView;
    driftpeak::core::ItemList mItemsListDefinition;
    util::CommandQueue mInitSequence{"World::Init"};
    Contexts mCurrentContext = Contexts::DEFAULT;
    Contexts mDefaultContext = Contexts::DEFAULT;
};

}  // namespace framework
