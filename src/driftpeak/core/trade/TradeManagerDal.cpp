/*
 * Binds the server's six answers about trades to the handlers of one `TradeManager`, which is
 * passed by reference and so has to exist first.
 */
#include "driftpeak/core/trade/TradeManagerDal.hpp"

#include "driftpeak/core/trade/TradeManager.hpp"

namespace driftpeak::core {

TradeManagerDal::TradeManagerDal(TradeManager& manager) {
    Receive(manager, &TradeManager::OnAcceptTradeOfferResponse, &TradeManager::OnAcceptTradeResponse,
            &TradeManager::OnAddItemToTradeResponse, &TradeManager::OnAskForTradeResponse,
            &TradeManager::OnCancelTradeResponse, &TradeManager::OnRemoveItemFromTradeResponse);
}

}  // namespace driftpeak::core
