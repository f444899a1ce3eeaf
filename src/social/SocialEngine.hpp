// The social library: what a game that is embedded in a web page can ask of a social network. The page's
// script does the asking. No screen of this game uses the library, as devices have no such page.
//
//     SocialEngine& engine = SocialEngine::GetInstance();
//     const auto network = engine.RegisterSocialNetwork(ESocialNetwork::FACEBOOK);
//     network->Connect(config);
//     engine.AddEventListener(SocialRequestEvent::GIFT_RESPONSE, {this, &Shop::OnGiftSent});
//     network->Send(Operation::SEND_GIFT, gift);
//
// Whatever happens is told here, by the events of SocialEvents.hpp, perhaps before a call returns. Nothing
// throws, and nothing is asked again.
#pragma once

#include <map>

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "social/SocialEvents.hpp"

namespace social {

enum class ESocialNetwork : std::int32_t { FACEBOOK = 1 };

class SocialEngine : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.social.main::SocialEngine";
    static SocialEngine& GetInstance() { return common::ManagerA::Provide<SocialEngine>(); }

    void Init() override { InitComplete(); }

    // Makes the network's connection, or gives the one there is, with an error.
    std::shared_ptr<FacebookNetwork> RegisterSocialNetwork(ESocialNetwork kind);
    bool IsNetworkRegistered(ESocialNetwork kind) const { return mNetworks.contains(kind); }
    // Null if it wasn't registered.
    std::shared_ptr<FacebookNetwork> GetRegisteredNetwork(ESocialNetwork kind) const;

    // Logs an error of the library, and tells it.
    void LogError(ESocialEngineError error, const std::string& message = "");

private:
    std::map<ESocialNetwork, std::shared_ptr<FacebookNetwork>> mNetworks;
};

}  // namespace social
