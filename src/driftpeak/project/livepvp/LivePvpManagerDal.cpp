/*
 * Connects a LivePvPManager to the server's live duel messages. The constructor binds the
 * manager's handlers, and OnCreated waits for the engine's event before it takes the duel channel
 * in place of the earlier one.
 */
#include "driftpeak/project/livepvp/LivePvpManagerDal.hpp"

#include "common/core/engine/Engine.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "driftpeak/project/livepvp/LivePvPManager.hpp"

namespace driftpeak::project {

using common::ManagerA;

LivePvpManagerDal::LivePvpManagerDal(LivePvPManager& manager) {
    Receive(manager, &LivePvPManager::OnKlangEndNotification, &LivePvPManager::OnKlangEndResponse,
            &LivePvPManager::OnKlangReadyNotification, &LivePvPManager::OnKlangReadyResponse,
            &LivePvPManager::OnOpponentSurrenderedNotification, &LivePvPManager::OnStartDuelNotification,
            &LivePvPManager::OnStartRoundNotification, &LivePvPManager::OnStartRoundResponse);
}

void LivePvpManagerDal::OnCreated() {
    AbstractDal::OnCreated();
    // Without an engine there is no event to wait for, and the channel stays as it is.
    if (ManagerA::Engine)
        ManagerA::Engine->AwaitEvent({common::EngineEvent::PVP_SERVER_COM_READY},
                                     {this, [this] { TakeChannel(ManagerA::PvpEngineCom.Get()); }});
}

void LivePvpManagerDal::AwaitNotifications(bool areDue) {
    // Does nothing while there is no channel, and the wish isn't kept for a channel that is taken
    // later.
    if (Channel()) Channel()->AwaitNotifications(areDue);
}

}  // namespace driftpeak::project
