// The social network, for a game that is embedded in one of its pages. Asks it through the social library,
// and passes on what that tells.
//
// On devices nothing connects this manager. The game's own one, which derives from it, has another way to the
// network.
#pragma once

#include <optional>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/facebook/FacebookEvent.hpp"
#include "driftpeak/core/facebook/FacebookManagerDal.hpp"
#include "driftpeak/core/facebook/FacebookMessages.hpp"
#include "social/FBUserBO.hpp"
#include "social/RequestBodies.hpp"

namespace social {
class FacebookNetwork;
class SocialEngineConnectionEvent;
class SocialErrorEvent;
class SocialRequestEvent;
}  // namespace social

namespace driftpeak::core {

class FacebookManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.social.facebook::FacebookManager";

    void Init() override;
    void Dispose() override;

    // Connects with the session that the page has begun. The scripts of these domains may call the game, too.
    void Connect(std::vector<std::string> allowedDomains, std::vector<std::string> allowedInsecureDomains);

    // True while the game is connected to the network.
    bool IsOnline() const;

    // Null until a user is known.
    const social::FBUserBO* OwnUser() const { return mOwnUser ? &*mOwnUser : nullptr; }
    // Asks for the player's own user. Without a connection, that is one called "You".
    virtual void LoadOwnUser(std::optional<std::string> selectList = std::nullopt);

    // What follows gives the id of the request, or `FacebookNetwork::ERROR_ID` if none was sent. The social
    // library's events tell the rest.

    // Without numbers, it asks for all friends of the player.
    std::int32_t GetUserInfo(std::optional<std::vector<double>> userIds = std::nullopt,
                             std::optional<std::string> selectList = std::nullopt);
    std::int32_t PostOpenGraph(const social::PostOpenGraphRequestBO& post);
    std::int32_t PostOnWall(const social::PostRequestBO& post);
    std::int32_t PostOnWallWithPopup(const social::PostWithPopupRequestBO& post);
    // The recipients are numbers with commas between them. Without any, the player chooses.
    std::int32_t InviteFriend(const std::string& message, const std::string& title,
                              const std::string& recipients = "");
    std::int32_t SendGift(const std::string& message, const std::string& title,
                          const std::string& recipients = "");
    // The network knows notifications as gifts.
    std::int32_t SendNotification(const std::string& recipients, const std::string& message,
                                  const std::string& title) {
        return SendGift(message, title, recipients);
    }
    std::int32_t MakeTransaction(const social::OrderInfoBO& order, const std::string& purchaseType);
    std::int32_t GetPermission();
    // The permissions have the names of `social::EPermissions`.
    std::int32_t SetPermission(const std::vector<std::string>& permissions);

    // Asks the server once. Later calls are answered at once.
    void SynchronizeFriendList();
    void GetFacebookCredits();

    // Called by the data access when the server answers.
    void OnGetFacebookCreditsResponse(GetFacebookCreditsResponse& response);
    void OnGetFacebookCreditsTransactionNotification(GetFacebookCreditsTransactionNotification&);
    void OnSynchronizeFacebookRelationsNotification(SynchronizeFacebookRelationsNotification&);
    void OnSynchronizeFriendListResponse(SynchronizeFriendListResponse& response);

protected:
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<FacebookEvent>(type);
    }

    std::optional<social::FBUserBO> mOwnUser;

private:
    void OnSocialError(social::SocialErrorEvent& event);
    void OnSocialRequest(social::SocialRequestEvent& event);
    void OnConnection(social::SocialEngineConnectionEvent& event);
    template <class Operation, class RequestBO>
    std::int32_t Send(const Operation& operation, const RequestBO& request) const;
    void SetOwnUser(const social::FBUserBO& user);

    std::shared_ptr<FacebookManagerDal> mDal;
    std::shared_ptr<social::FacebookNetwork> mNetwork;  // null until `Connect`
    bool mIsFriendListSynchronized = false;
};

}  // namespace driftpeak::core
