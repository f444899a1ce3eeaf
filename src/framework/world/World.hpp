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

    // Without an area manager, nothing can be loaded.
    explicit World(AreaManager* areaManager) : mAreaManager(areaManager) {}

    // Where the view starts, and how large it is.
    struct View {
        tovra::Point3D start;
        std::optional<platform::Point> size;
    };
    void LoadArea(std::int32_t areaId, std::shared_ptr<AreaIso> record = nullptr, const View& view = {});
    // Takes the record as it lies in a file.
    void LoadAreaFromBytes(std::int32_t areaId, std::span<const std::byte> bytes, const View& view = {});
    // Also ends a load that is under way: nothing of it comes any more.
    virtual void UnloadArea();

    // The area that was last loaded, or tried.
    std::int32_t DtbId() const { return mAreaId; }

    // In which surroundings the world is shown. Things have other pictures in each, or those of the default
    // one.
    Contexts CurrentContext() const { return mCurrentContext; }
    void SetCurrentContext(Contexts context);
    Contexts DefaultContext() const { return mDefaultContext; }
    void SetDefaultContext(Contexts context) { mDefaultContext = context; }

protected:
    void OnCreated() override;

    // A step calls `ProcessToNextStep` when its work is done, now or later, or `Fail`.
    virtual void AddSteps(util::CommandQueue& steps);
    void ProcessToNextStep();
    void Fail(std::uint32_t code);
    virtual void OnContextChanged() {}
    void Tell(platform::EventType type) { DispatchEvent(WorldEvent(type)); }

    static driftpeak::core::InventoryCacheLogic& Inventory();
    static const driftpeak::core::RepresentationCacheLogic& Representation();
    // Null if there is no such area.
    std::shared_ptr<driftpeak::core::Area> FindArea() const;
    std::shared_ptr<driftpeak::core::AreaTemplate> FindAreaTemplate() const;
    // Null without a file, and once everything has been loaded.
    const std::shared_ptr<AreaIso>& AreaRecord() const { return mArea; }
    const View& StartView() const { return mView; }
    // What is to stand in the area.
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
