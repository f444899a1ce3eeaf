// Trades items with another player, in one trade at a time.
//
// One player asks, and the other accepts. Both put items in and take them out, until both accept what is
// offered. Then the server completes the trade, and each item changes its owner. Every step of either player
// is told by a `TradeEvent`. Without a connection no event comes, and `CloseTrade` ends what was begun.
//
// Trades are between players: whichever avatar plays, an avatar's id here is that of the player's own record.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/analytic/AnalyticTypes.hpp"
#include "driftpeak/core/inventory/InventoryCacheLogic.hpp"
#include "driftpeak/core/inventory/InventoryManagerEvent.hpp"
#include "driftpeak/core/trade/TradeEvent.hpp"
#include "driftpeak/core/trade/TradeManagerDal.hpp"
#include "driftpeak/core/trade/TradeMessages.hpp"

namespace driftpeak::core {

class TradeManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.trade::TradeManager";

    void Init() override;
    void Dispose() override;

    // These two say from which of their containers the player trades. What they get goes there, too.
    void SendTradeRequest(std::int32_t avatarId, ContainerTypes container);
    // Accepts the trade for which the player was asked last.
    void AcceptTrade(ContainerTypes container = ContainerTypes::NONE);
    void RefuseTrade();
    // Ends the trade at once, even if the other player hasn't answered.
    void CloseTrade();
    void AddItemToTrade(std::int32_t itemId);
    void RemoveItemFromTrade(std::int32_t itemId);
    // Accepts what is offered, or no longer does.
    void ExamineTradeOffer(bool accepts);

    std::int32_t CurrentAvatarId() const { return mCurrent.avatarId; }
    std::int32_t OtherAvatarId() const { return mOther.avatarId; }
    // Whether they accept what is offered. Any change of the items takes that back.
    bool CurrentAvatarAccepted() const { return mCurrent.hasAccepted; }
    bool OtherAvatarAccepted() const { return mOther.hasAccepted; }

    // Called by the data access when the server answers, and when the other player acts.
    void OnAcceptTradeOfferResponse(AcceptTradeOfferResponse& response);
    void OnAcceptTradeResponse(AcceptTradeResponse& response);
    void OnAddItemToTradeResponse(AddItemToTradeResponse& response);
    void OnAskForTradeResponse(AskForTradeResponse& response);
    void OnCancelTradeResponse(CancelTradeResponse& response);
    void OnRemoveItemFromTradeResponse(RemoveItemFromTradeResponse& response);

protected:
    // The avatar that owns what the player trades.
    virtual std::int32_t GetDataOwnership() const;
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<TradeEvent>(type);
    }

private:
    struct Side {
        std::int32_t avatarId = 0;
        std::int32_t containerId = 0;
        bool hasAccepted = false;
    };

    // Before a trade opens, the items of both players are fetched: first who owns what, then what lies in the
    // container from which they trade.
    void PrepareOwnSide(ContainerTypes container);
    void OnCurrentAvatarRegistered(InventoryManagerEvent& event);
    void OnGetCurrentAvatarInventory(InventoryManagerEvent& event);
    void OnOtherAvatarRegistered(InventoryManagerEvent& event);
    void OnGetOtherAvatarInventory(InventoryManagerEvent& event);
    using InventoryHandler = void (TradeManager::*)(InventoryManagerEvent&);
    void FetchOwner(const Side& side, InventoryHandler onRegistered);
    void FetchContent(const Side& side, InventoryHandler onContent);
    void UnregisterInventoryEvent();
    void GiveUp();

    bool ValidateUserIsTrading(bool refused, const std::string& reason) const;
    bool IsTradable(std::int32_t itemId) const;
    bool IsInOffer(std::int32_t itemId) const;
    void ResetInformation();
    void ApplyTrade();
    void SendReporting(AnalyticEventTypes type) const;

    struct Details {
        std::int32_t avatarId = -1;
        std::int32_t itemId = -1;
        std::int32_t fairness = -1;
        bool isAccepted = false;
    };
    void DispatchTradeEvent(platform::EventType type, const Details& details);

    std::shared_ptr<TradeManagerDal> mDal;
    bool mReportingEnabled = false;

    Side mCurrent;
    Side mOther;
    ContainerTypes mContainerType{};
    bool mIsAsker = false;
    bool mIsInTrade = false;
    // The ids of all items that either player has put in. The other player's may come before the game knows
    // what they own.
    std::vector<std::int32_t> mItemsInTrade;
};

}  // namespace driftpeak::core
