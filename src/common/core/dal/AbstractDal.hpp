// The base of every domain's way to the server: sends the requests of its manager, and hands it the answers.
// What a domain adds is a list:
//
//     ShopManagerDal::ShopManagerDal(ShopManager& manager) {
//         Receive(manager, &ShopManager::OnBuyItemResponse, &ShopManager::OnStockChangedNotification);
//     }
//
// A variant that plays the server on the device answers some of the requests itself:
//
//     ShopManagerDalMobile::ShopManagerDalMobile(ShopManager& manager)
//         : ShopManagerDal(manager), mManager(manager) {
//         Answer(&ShopManagerDalMobile::DoBuyItemRequest);
//     }
//     void ShopManagerDalMobile::DoBuyItemRequest(const BuyItemRequest& request) {
//         BuyItemResponse response;
//         …
//         mManager.OnBuyItemResponse(response);
//     }
#pragma once

#include <functional>
#include <memory>
#include <unordered_map>

#include "common/core/amf/Message.hpp"
#include "platform/base/Object.hpp"

namespace common {

class IEngineServerCom;

class AbstractDal : public platform::Object, public platform::IDisposable {
public:
    // Has the request answered: on the device, before this returns, or by the server, some time later.
    // Without a connection nothing is sent and nothing answers. A malformed request throws.
    void DoAmfRequest(const AbstractRequest& request);

    void Dispose() override;

protected:
    // Called by constructors. Names the operations that take the server's messages, each one class of them.
    // The receiver must own this object.
    template <class Receiver, class... Operations>
    void Receive(Receiver& receiver, Operations... operations) {
        (AddReceiver(receiver, operations), ...);
    }
    // Called by constructors. Names the operations that answer requests on the device, each one class of
    // them.
    template <class Dal, class... Requests>
    void Answer(void (Dal::*... operations)(const Requests&)) {
        (AddAnswer(operations), ...);
    }
    // Called by constructors. Names requests and messages that this game has no use for any more: they only
    // log a warning.
    template <class... Messages>
    void Retire(const char* warning = "Artifact: Shouldn't be called anymore.") {
        (RetireMessage<Messages>(warning), ...);
    }
    // Called by constructors. Names requests that only a server can answer, although this object answers
    // others. They go to the server, with a warning in the log.
    template <class... Requests>
    void PassOn() {
        (PassRequestOn(Requests::StaticRecordType()), ...);
    }

    // Takes the game's channel. A subclass with a channel of its own overrides this, and gives that to
    // `TakeChannel`.
    void OnCreated() override;
    void TakeChannel(std::shared_ptr<IEngineServerCom> channel);
    // Null where there is none.
    IEngineServerCom* Channel() const { return mEngineCom.get(); }

private:
    template <class Receiver, class Class, class Message>
    void AddReceiver(Receiver& receiver, void (Class::*operation)(Message&)) {
        mReceivers[ServerMessage::EventName(Message::StaticRecordType())] =
            [&receiver, operation](auto& message) { (receiver.*operation)(static_cast<Message&>(message)); };
    }
    template <class Dal, class Request>
    void AddAnswer(void (Dal::*operation)(const Request&)) {
        mAnswers[&Request::StaticRecordType()] = [this, operation](auto& request) {
            (static_cast<Dal*>(this)->*operation)(static_cast<const Request&>(request));
        };
    }
    template <class Message>
    void RetireMessage(const char* warning) {
        const platform::RecordType& type = Message::StaticRecordType();
        const auto warn = [this, &type, warning](auto&) { Warn(type, warning); };
        if constexpr (std::is_base_of_v<ServerMessage, Message>)
            mReceivers[ServerMessage::EventName(type)] = warn;
        else
            mAnswers[&type] = warn;
    }
    void PassRequestOn(const platform::RecordType& request);
    void Warn(const platform::RecordType& message, const char* warning) const;
    void Send(const AbstractRequest& request) const;
    void OnServerMessage(ServerMessage& message);

    std::shared_ptr<IEngineServerCom> mEngineCom;
    std::unordered_map<platform::EventType, std::function<void(ServerMessage&)>> mReceivers;
    std::unordered_map<const platform::RecordType*, std::function<void(const AbstractRequest&)>> mAnswers;
};

}  // namespace common
