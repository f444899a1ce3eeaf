/*
 * Leads a power-up from the tray into the duel and back. TakeFromTray creates it in mPowerUps,
 * PlacePowerUp enters it in the containers of the rules, LaunchPowerUpEffects queues its effect,
 * and ReturnUnusedPowerUps empties the list. mPowerUps owns the objects, while the socket displays
 * keep plain pointers to them, so a power-up has to leave its sockets before it is destroyed. The
 * containers hold what lies where; after a change to them, ShowPowerUps passes their content on to
 * the displays.
 */
#include "driftpeak/module/cardgame/powerup/PowerUpHandler.hpp"

#include <algorithm>
#include <cmath>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/duel/EffectHandler.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/PowerUpBO.hpp"
#include "driftpeak/duel/TargetRetreiver.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/featureaccess/FeatureAccessHandler.hpp"
#include "driftpeak/module/cardgame/feedback/animation/PowerUpGlowAnim.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/powerup/PowerUpSocketDisplay.hpp"
#include "driftpeak/module/cardgame/sidebar/SidebarHandler.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::screen::cardgame {

using platform::Point;
using PowerUpPointer = std::unique_ptr<PowerUpBO>;

namespace {

constexpr Point SOCKETS_OFFSET{24, 26};  // from a hit zone's corner

}  // namespace

PowerUpHandler::PowerUpHandler(DuelSession& session) : AbstractHandler(session) {}
PowerUpHandler::~PowerUpHandler() = default;

bool PowerUpHandler::IsLesson() const {
    return mSession.info.selectedTutorial == EFlowHandlerList::POWER_UPS_TUTO;
}

// Without the feature there is neither a glow nor a socket, so the loops over mSockets do nothing.
void PowerUpHandler::OnVisualCreated() {
    if (!mSession.features->PowerUpsEnabled()) return;
    mGlow = platform::Make<PowerUpGlowAnim>(mSession);
    for (const Side side : {Side::LOCAL, Side::OPPONENT}) {
        AddSockets(side, mSession.hud->GetTagHitZone(side));
        for (int slot = 0; slot < NBR_CARD_SLOTS; ++slot)
            AddSockets(DuelObject::Slot(side, slot), mSession.layers->positioner.SlotHitZone(side, slot));
    }
}

void PowerUpHandler::AddSockets(DuelObject place, const platform::Rectangle& hitZone) {
    const auto display = mSession.layers->GetLayer(ECGLayerList::POWER_UP_SOCKET_LAYER)
                             .AddChild(platform::Make<PowerUpSocketDisplay>(mSession));
    // The first socket is centred on this point: a zone at (100, 200) puts its middle at (124,
    // 226) of the layer.
    display->SetPosition(hitZone.x + SOCKETS_OFFSET.x, hitZone.y + SOCKETS_OFFSET.y);
    mSockets.push_back({place, hitZone, display});
}

// Expects a player or a slot, the two kinds of place that OnVisualCreated registers.
PowerUpSocketContainer& PowerUpHandler::ContainerAt(DuelObject place) const {
    if (place.IsPlayer()) return mSession.duel->Player(place.AsPlayer()).PwrUpSocketContainer();
    PlayerBO& player = mSession.duel->Player(place.SideOfSlot());
    return player.PwrUpSocketContainer(*player.GameMat().GetCardSlotByIndex(place.IndexOfSlot()));
}

std::int32_t PowerUpHandler::GetAvailablePowerUpCount(std::int32_t templateId) const {
    const auto isOut = [&](const PowerUpPointer& powerUp) {
        // Resolved power-ups were already handed to ConsumeItems, so subtracting them here would
        // count them twice. The lesson consumes nothing and has to count them, or its single piece
        // could be taken again: 1 owned - 1 resolved = 0.
        return powerUp->powerUpTemplateId == templateId && (IsLesson() || !powerUp->isResolved);
    };
    const auto owned =
        IsLesson()
            ? 1
            : common::ManagerA::Require<project::InventoryManagerGame>().GetItemOwnedAmount(templateId);
    return owned - static_cast<std::int32_t>(std::ranges::count_if(mPowerUps, isOut));
}

std::int32_t PowerUpHandler::FindItem(std::int32_t templateId) const {
    const auto& inventory = common::ManagerA::Require<project::InventoryManagerGame>();
    for (const auto& item : inventory.GetCompletePowerUpItemList())
        if (item->itemTemplateId == templateId &&
            std::ranges::count_if(mPowerUps, [&](const PowerUpPointer& powerUp) {
                // The kind may be spread over several items. If the first has quantity 1 and one
                // unresolved power-up came from it, 1 < 1 fails and the next item is tried.
                return powerUp->powerUpId == item->id && !powerUp->isResolved;
            }) < item->quantity)
            return item->id;
    return -1;
}

PowerUpBO* PowerUpHandler::TakeFromTray(std::int32_t templateId) {
    const auto powerUp =
        std::dynamic_pointer_cast<const project::PowerUpTemplate>(DuelSession::GetTemplateById(templateId));
    if (!powerUp || GetAvailablePowerUpCount(templateId) <= 0) return nullptr;
    const std::int32_t item = IsLesson() ? -1 : FindItem(templateId);
    // The list holds pointers so that the address given out here stays valid when the vector grows
    // or is reordered.
    return mPowerUps
        .emplace_back(
            std::make_unique<PowerUpBO>(*powerUp, item, [this](PowerUpBO& done) { LeaveSockets(done); }))
        .get();
}

// Destroys the power-up, so the reference is dead afterwards. It has to be in mPowerUps and out of
// its sockets.
void PowerUpHandler::PutBackInTray(PowerUpBO& powerUp) {
    mPowerUps.erase(std::ranges::find(mPowerUps, &powerUp, &PowerUpPointer::get));
}

bool PowerUpHandler::CanTake(DuelObject place, const EffectBO& effect) const {
    return ContainerAt(place).CanContainEffect(effect) &&
           std::ranges::count(mSession.duel->targets->GetPossiblePowerUpTarget(effect, Side::LOCAL), place) >
               0;
}

void PowerUpHandler::DisplaySocketsFor(const EffectBO& effect) {
    // A display remembers a single offered socket, so the old one has to go before OfferSocket
    // replaces it.
    HideAllEmptySockets();
    mSession.flowEvents->DispatchEvent(GameFlowEvent::DISPLAY_POWER_UP_SOCKETS, {.effect = &effect});
    std::vector<Point> offered;
    for (const Socket& socket : mSockets)
        if (CanTake(socket.place, effect)) offered.push_back(socket.display->OfferSocket());
    // Sorts by row, then by column. Rounding down keeps a row together: y 100.2 and 100.7 both
    // count as 100, and x decides.
    std::ranges::sort(offered, {},
                      [](Point point) { return std::pair(std::floor(point.y), std::floor(point.x)); });
    mGlow->PassPositions(std::move(offered));
    mGlow->StartAnim();
}

void PowerUpHandler::HideAllEmptySockets() {
    mSession.flowEvents->DispatchEvent(GameFlowEvent::DISPLAY_POWER_UP_SOCKETS);
    for (const Socket& socket : mSockets) socket.display->HideEmptySockets();
    // ReturnUnusedPowerUps comes here even when power-ups are disabled and no glow was made.
    if (mGlow) mGlow->StopAnim();
}

// Where zones overlap, the first that can take the effect wins, and a side's own zone is
// registered before its slots.
DuelObject PowerUpHandler::GetSocketUnder(Point point, const EffectBO& effect) const {
    const auto found = std::ranges::find_if(mSockets, [&](const Socket& socket) {
        return socket.hitZone.Contains(point) && CanTake(socket.place, effect);
    });
    return found == mSockets.end() ? DuelObject() : found->place;
}

void PowerUpHandler::PlacePowerUp(PowerUpBO& powerUp, DuelObject place) {
    const auto found = std::ranges::find(mPowerUps, &powerUp, &PowerUpPointer::get);
    // Moves it to the end, which keeps the list in the order of laying: placing A turns A, B, C
    // into B, C, A. Effects are queued in that order.
    std::rotate(found, found + 1, mPowerUps.end());
    mSession.flowEvents->DispatchEvent(GameFlowEvent::PLAYER_PLACED_POWERUP);
    powerUp.places = mSession.duel->targets->GetPowerUpSocketTarget(powerUp.effect, Side::LOCAL, place);
    for (const DuelObject taken : powerUp.places) ContainerAt(taken).AddPowerUp(powerUp);
    ShowPowerUps();
}

void PowerUpHandler::LeaveSockets(PowerUpBO& powerUp) {
    // Emptying places first makes a second call harmless, and marks the power-up as no longer laid
    // for ReturnUnusedPowerUps.
    for (const DuelObject place : std::exchange(powerUp.places, {}))
        ContainerAt(place).RemovePowerUp(powerUp);
    ShowPowerUps();
}

// The power-up stays in mPowerUps, so it can be laid elsewhere without being taken from the tray
// again.
void PowerUpHandler::RemovePowerUp(PowerUpBO& powerUp) {
    LeaveSockets(powerUp);
    mSession.flowEvents->DispatchEvent(GameFlowEvent::PLAYER_REMOVED_POWERUP);
}

void PowerUpHandler::ShowPowerUps() {
    for (const Socket& socket : mSockets) socket.display->ShowPowerUps(ContainerAt(socket.place).PowerUps());
}

void PowerUpHandler::LaunchPowerUpEffects() {
    for (const PowerUpPointer& powerUp : mPowerUps) {
        std::vector<DuelObject> targets;
        // A place whose linked object is still a slot gives no target. With no target at all, the
        // effect is not queued, and the power-up keeps its places until ReturnUnusedPowerUps.
        for (const DuelObject place : powerUp->places)
            if (const DuelObject target = ContainerAt(place).LinkedEffectMod();
                target.GetKind() != DuelObject::Kind::SLOT)
                targets.push_back(target);
        if (targets.empty()) continue;
        powerUp->nbrVisualsToResolve = static_cast<int>(targets.size());
        powerUp->effect.targetSpec.specifiedTargetList = std::move(targets);
        mSession.duel->effects->AddEffect(
            {.effect = &powerUp->effect, .playerOwner = Side::LOCAL, .effectOwner = powerUp.get()});
    }
    // Runs after the loop, so that all effects are queued first. ConsumePowerUps has to follow, as
    // it reads which power-ups were resolved.
    mSession.duel->effects->ManageEffectList();
    if (!IsLesson()) ConsumePowerUps();
}

void PowerUpHandler::ConsumePowerUps() {
    std::vector<std::int32_t> ids;
    // An id is listed once for each power-up: two taken from item 7 give 7, 7. Resolved ones have
    // to leave the list before the next launch, or they would be consumed again.
    for (const PowerUpPointer& powerUp : mPowerUps)
        if (powerUp->isResolved) ids.push_back(powerUp->powerUpId);
    if (!ids.empty()) common::ManagerA::Require<project::InventoryManagerGame>().ConsumeItems(ids);
}

void PowerUpHandler::ActivateLaunchingPowerups() {
    mSession.layers->GetLayer(ECGLayerList::POWER_UP_SOCKET_LAYER).SetTouchable(true);
    mSession.sideBar->Activate();
}

void PowerUpHandler::DeactivateLaunchingPowerups() {
    mSession.sideBar->Deactivate();
    mSession.layers->GetLayer(ECGLayerList::POWER_UP_SOCKET_LAYER).SetTouchable(false);
}

// Gives back the power-ups that did not act. In the lesson, those that did act come back, too.
void PowerUpHandler::ReturnUnusedPowerUps() {
    while (!mPowerUps.empty()) {
        // Held here until the end of the pass, because RemovePowerUp still needs the object while
        // containers and displays let go of it. Outside the lesson, those with no places left are
        // dropped without an event.
        const PowerUpPointer powerUp = std::move(mPowerUps.back());
        mPowerUps.pop_back();
        if (IsLesson() || !powerUp->places.empty()) RemovePowerUp(*powerUp);
    }
    HideAllEmptySockets();
    mSession.sideBar->UpdateQuantities();
}

void PowerUpHandler::Dispose() {
    mGlow.reset();
    AbstractHandler::Dispose();
}

}  // namespace driftpeak::screen::cardgame
