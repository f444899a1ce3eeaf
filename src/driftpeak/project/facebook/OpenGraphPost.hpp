// News for the social network: what the player has just done in the game.
#pragma once

#include <string>

#include "driftpeak/core/inventory/ItemKinds.hpp"

namespace driftpeak::project {

struct AbstractOpenGraphPost {
    std::string actionName;
    std::string postObject;
    std::string postLink;  // the page about the object, among the game's own pages
};

struct BuyCurrencyOpenGraphPost : AbstractOpenGraphPost {
    explicit BuyCurrencyOpenGraphPost(core::CurrencyTypes currency)
        : AbstractOpenGraphPost{"buy", "currency", FindPage(currency)} {}

private:
    static const char* FindPage(core::CurrencyTypes currency) {
        switch (currency) {
            case core::CurrencyTypes::INGAME:
                return "/og/coin.html";
            case core::CurrencyTypes::CARD_PIECE:
                return "/og/cardpiece.html";
            case core::CurrencyTypes::RMT:
                return "/og/duelpoint.html";
            default:
                return "";
        }
    }
};

struct ReachLevelOpenGraphPost : AbstractOpenGraphPost {
    explicit ReachLevelOpenGraphPost(std::int32_t level)
        : AbstractOpenGraphPost{"reach", "level", "/og/level/level" + std::to_string(level) + ".html"} {}
};

struct CompleteObjectiveOpenGraphPost : AbstractOpenGraphPost {
    explicit CompleteObjectiveOpenGraphPost(std::int32_t questTemplateId)
        : AbstractOpenGraphPost{"complete", "objective",
                                "/og/objective/objective" + std::to_string(questTemplateId) + ".html"} {}
};

struct WinDuelOpenGraphPost : AbstractOpenGraphPost {
    WinDuelOpenGraphPost() : AbstractOpenGraphPost{"win", "duel", "/og/duelwon.html"} {}
};

struct GetHelpOpenGraphPost : AbstractOpenGraphPost {
    GetHelpOpenGraphPost() : AbstractOpenGraphPost{"get", "help", "/og/help.html"} {}
};

// The player in whose name the network takes news, and the game that tells them.
struct OpenGraphAccount {
    std::string externalId;  // the player's number in the network
    std::string accessToken;
    std::string serverName;  // how the network calls the game
    std::string serverUrl;   // where the game's own pages are
};
// Sends the news to the network's data address. Nobody hears whether it arrives.
void PostOnFacebook(const AbstractOpenGraphPost& post, const OpenGraphAccount& account,
                    const std::string& graphUrl);

}  // namespace driftpeak::project
