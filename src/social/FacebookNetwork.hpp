// The connection to the social network, and all that can be asked through it: see SocialEngine.hpp.
//
// Each request is answered by an event of its own, whenever the page does so. A request that the page never
// answers waits for ever.
#pragma once

#include <limits>
#include <map>
#include <set>

#include "social/IPageScript.hpp"
#include "social/SocialOperations.hpp"

namespace social {

class SocialEngine;

struct FacebookConfig {
    std::string appId;  // the number by which the network knows the game
    std::string userId;
    std::string accessToken;
    // Whose scripts may call the game, too.
    std::vector<std::string> domainListToAllow;
    std::vector<std::string> insecureDomainListToAllow;

    bool IsValid() const { return !appId.empty() && !userId.empty() && !accessToken.empty(); }
};

class FacebookNetwork : public platform::Object, public platform::IDisposable {
public:
    static constexpr std::int32_t ERROR_ID = -1;

    explicit FacebookNetwork(SocialEngine& engine) : mEngine(engine) {}

    void Connect(const FacebookConfig& config);
    void Disconnect();
    bool IsConnected() const { return mIsConnected; }
    // Forgets the requests that wait, and disconnects.
    void Dispose() override;

    // Gives the id of the request, or `ERROR_ID` if none was sent. An event tells why. Some operations are
    // about a game, a user or an achievement: an empty id stands for this game, or for the player.
    template <class RequestBO>
    std::int32_t Send(const Operation::Of<RequestBO>& operation, std::shared_ptr<RequestBO> request,
                      const std::string& subject = "") {
        return SendRequest(operation, std::move(request), subject);
    }
    std::int32_t Send(const Operation::Of<void>& operation) { return SendRequest(operation, nullptr, ""); }

    // Gives the page the picture for which it has asked.
    void SetApplicationScreenShot(const std::string& picture) const;

    // A user who was in any answer. Null if there was none of this number.
    std::shared_ptr<FBUserBO> GetFBUser(const std::string& uid) const;

protected:
    void OnCreated() override;

private:
    struct Request {
        const SocialOperation& operation;
        std::shared_ptr<AbstractRequestBO> body;  // null for requests that say nothing
    };

    std::int32_t SendRequest(const SocialOperation& operation, std::shared_ptr<AbstractRequestBO> body,
                             const std::string& subject);
    std::optional<ESocialEngineError> Validate(std::int32_t id, const Request& request) const;
    IPageScript::Arguments MakeArguments(std::int32_t id, const Request& request,
                                         const std::string& subject) const;
    void Listen(std::string_view callback);
    void OnAnswer(std::string_view callback, const IPageScript::Arguments& arguments);
    void Tell(std::int32_t id, const Request& request, std::shared_ptr<AbstractResponseBO> response,
              bool isGood, std::optional<ESocialEngineError> error = std::nullopt);
    void TellConnection(platform::EventType type);
    std::int32_t MakeId();

    SocialEngine& mEngine;
    bool mIsConnected = false;
    FacebookConfig mConfig;
    std::int32_t mNextId = std::numeric_limits<std::int32_t>::max();
    std::map<std::int32_t, Request> mPending;
    std::set<std::string_view> mCallbacks;  // by which the page can call the game
    std::map<std::string, std::shared_ptr<FBUserBO>> mUsers;
};

}  // namespace social
