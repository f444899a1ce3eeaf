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

struct WinDuelOpenGraphPost : AbstractOpenGraphPost {
    WinDuelOpenGraphPost() : AbstractOpenGraphPost{"win", "duel", "/og/duelwon.html"} {}
};

struct GetHelpOpenGraphPost : AbstractOpenGraphPost {
    GetHelpOpenGraphPost() : AbstractOpenGraphPost{"get", "help", "/og/help.html"} {}
};

}  // namespace driftpeak::project
