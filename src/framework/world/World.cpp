/*
 * Loads an area as a queue of steps. `LoadArea` fills the queue, and each step calls
 * `ProcessToNextStep` when it is done, often only once the area manager has answered; an empty
 * queue means the world is ready. `Fail` drops the steps that are left and tells the failure. The
 * steps hand their results on through the inventory's cache and `mItemsListDefinition`.
 */
#include "framework/world/World.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/data/Zlib.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace framework {

using common::ManagerA;
using driftpeak::core::Area;
using driftpeak::core::AreaManagerEvent;
using driftpeak::core::AreaTemplate;
using tovra::Log;

namespace {

void Report(const std::string& operation, const char* message, Log::Level level) {
    Log::Report("com.ziruvurizor.core.world.World::" + operation, message, level);
}

}  // namespace

void World::OnCreated() {
    DisplayContainer::OnCreated();
    RegisterAreaData();
}

driftpeak::core::InventoryCacheLogic& World::Inventory() {
    return ManagerA::Require<driftpeak::core::InventoryManager>().CacheLogic();
}

const driftpeak::core::RepresentationCacheLogic& World::Representation() {
    return ManagerA::Require<driftpeak::core::RepresentationManager>().CacheLogic();
}

std::shared_ptr<Area> World::FindArea() const {
    // Also null if the id belongs to an item that isn't an area.
    return std::dynamic_pointer_cast<Area>(Inventory().GetItemById(mAreaId));
}

std::shared_ptr<AreaTemplate> World::FindAreaTemplate() const {
    const auto area = FindArea();
    return area ? Inventory().FindTemplate<AreaTemplate>(area->itemTemplateId) : nullptr;
}

void World::LoadAreaFromBytes(std::int32_t areaId, std::span<const std::byte> bytes, const View& view) {
    // A refusal comes before `LoadArea`, so the area shown until now and its id stay as they are.
    const auto refuse = [this](const char* reason) {
        Report("LoadAreaFromBytes", reason, Log::ERROR);
        Tell(WorldEvent::WORLD_LOADING_FAILED, EWorldCode::FAILED);
    };
    if (bytes.empty()) return refuse("Invalid bytes");
    const auto content = platform::Inflate(bytes);
    const auto record = content ? platform::ReadAmf(*content) : std::nullopt;
    if (!record) return refuse("Unable to uncompress area file");
    const auto* const area = record->TryGet<std::shared_ptr<platform::Record>>();
    // A record of another class becomes null, and the area is then loaded without the items of a
    // file.
    LoadArea(areaId, area ? std::dynamic_pointer_cast<AreaIso>(*area) : nullptr, view);
}

void World::LoadArea(std::int32_t areaId, std::shared_ptr<AreaIso> record, const View& view) {
    // Has to come first: an answer or a step left from the last area would otherwise drive the new
    // queue. The id changes only afterwards, so an override still sees the old one.
    UnloadArea();
    mAreaId = areaId;
    mArea = std::move(record);
    mView = view;
    AddSteps(mInitSequence);
    // Added after the steps of a subclass, which may therefore still use `AreaRecord` and
    // `AreaItems`.
    mInitSequence.AddCommand([this] { FinishLoading(); }, "Clean area ace informations");
    ProcessToNextStep();
}

void World::AddSteps(util::CommandQueue& steps) {
    steps.AddCommand([this] { GetPartialArea(); }, "Get partial area information");
    steps.AddCommand([this] { GetDynamicAreaItem(); }, "Get dynamic area information");
    steps.AddCommand([this] { AddStaticAreaItem(); }, "Adding static item available to the inventory");
}

// A step must call this just once; a second call would start the next step too early.
void World::ProcessToNextStep() {
    if (mInitSequence.IsEmpty())
        Tell(WorldEvent::WORLD_READY);
    else
        mInitSequence.ExecuteQueue();
}

void World::Fail(std::uint32_t code) {
    // The event goes last, so that a listener may call `LoadArea` at once without its new steps
    // being thrown away here.
    StopListening();
    mInitSequence.Dispose();
    Tell(WorldEvent::WORLD_LOADING_FAILED, code);
}

void World::GetPartialArea() {
    if (!mAreaManager) {
        Report("GetPartialArea", "Invalid area manager", Log::ERROR);
        return Fail(EWorldCode::FAILED);
    }
    // An area that is already in the cache needs no request.
    if (FindArea()) return ProcessToNextStep();
    mAreaManager->AddEventListener(AreaManagerEvent::GET_PARTIAL_AREA, {this, &World::OnPartialArea});
    mAreaManager->GetPartialAreaById(mAreaId);
}

void World::OnPartialArea(AreaManagerEvent& event) {
    // The event doesn't say which area it is about. It may be a late one, for an area that was asked for
    // before.
    if (event.Success() && !FindArea()) return;
    // Before going on, as the next step may add its own listener at once, and this would remove it
    // too.
    StopListening();
    if (event.Success()) return ProcessToNextStep();
    Report("LoadAreaFromBytes", "Unable to retrieve partial area information", Log::WARNING);
    Fail(EWorldCode::INVALID_AREA_ID);
}

void World::GetDynamicAreaItem() {
    if (!FindArea()) {
        Report("GetDynamicAreaItem", "Invalid area item", Log::ERROR);
        return Fail(EWorldCode::INVALID_AREA_ID);
    }
    // No check for null is needed, since `GetPartialArea` fails without an area manager. The
    // listener is added before the request, so that an immediate answer isn't missed.
    mAreaManager->AddEventListener(AreaManagerEvent::GET_DYNAMIC_AREA_ITEM,
                                   {this, &World::OnDynamicAreaItem});
    mAreaManager->GetDynamicAreaItem(mAreaId);
}

void World::OnDynamicAreaItem(AreaManagerEvent& event) {
    // If area 7 was asked for and then area 9, a late answer for 7 is passed over and the listener
    // stays for that of 9.
    if (event.Success() && event.areaId != mAreaId) return;
    StopListening();
    if (!event.Success()) {
        Report("LoadAreaFromBytes", "Unable to retrieve dynamic area items", Log::WARNING);
        return Fail(EWorldCode::FAILED);
    }
    mItemsListDefinition =
        Inventory().GetItemListByContainerId(mAreaId).value_or(driftpeak::core::ItemList());
    ProcessToNextStep();
}

void World::AddStaticAreaItem() {
    // The list grows in the loop, so file items are compared with a copy that holds just the
    // server's. The server's item wins: with 4 and 5 from the server and 5 and 6 in the file, only
    // 6 is added.
    const auto dynamicItems = mItemsListDefinition;
    for (const auto& item : mArea ? mArea->itemList : driftpeak::core::ItemList()) {
        if (!item || std::ranges::count(dynamicItems, item->id, &driftpeak::core::Item::id) > 0) continue;
        mItemsListDefinition.push_back(item);
        Inventory().AddLocalItem(item);
    }
    ProcessToNextStep();
}

void World::FinishLoading() {
    // The items stay in the inventory's cache; only the lists used for loading go. This happens
    // before WORLD_READY, so its listeners find `AreaItems` empty.
    mArea.reset();
    mItemsListDefinition.clear();
    ProcessToNextStep();
}

void World::StopListening() {
    // `UnloadArea` comes here even in a world without an area manager.
    if (!mAreaManager) return;
    mAreaManager->RemoveEventListener(AreaManagerEvent::GET_PARTIAL_AREA, {this, &World::OnPartialArea});
    mAreaManager->RemoveEventListener(AreaManagerEvent::GET_DYNAMIC_AREA_ITEM,
                                      {this, &World::OnDynamicAreaItem});
}

void World::UnloadArea() {
    StopListening();
    mInitSequence.Dispose();
    mArea.reset();
    mItemsListDefinition.clear();
}

void World::SetCurrentContext(Contexts context) {
    if (context == mCurrentContext)
        return Report("CurrentContext", "Already set at this context", Log::WARNING);
    // Set first, so the subclass and the listeners both see the new surroundings; the subclass has
    // its turn before the event is told.
    mCurrentContext = context;
    OnContextChanged();
    Tell(WorldEvent::WORLD_CONTEXT_CHANGED);
}

}  // namespace framework
