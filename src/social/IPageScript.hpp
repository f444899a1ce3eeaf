// The script of the web page in which a game is embedded. It talks to the social network in the game's place.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/base/Callback.hpp"
#include "platform/record/Value.hpp"

namespace social {

class IPageScript {
public:
    using Arguments = std::vector<platform::Value>;

    virtual ~IPageScript() = default;

    // Calls a function of the page. The page may call back before this returns.
    virtual void Call(std::string_view function, const Arguments& arguments) = 0;
    // From then on, the page can call the game by this name.
    virtual void AddCallback(std::string_view name, platform::Callback<void(const Arguments&)> callback) = 0;
    // Lets the scripts of another domain call the game, too. If it is insecure, even those that came over a
    // connection without encryption.
    virtual void AllowDomain(const std::string& domain, bool isInsecure) = 0;

    // Null on devices. What embeds the game in a page sets it before the game starts.
    inline static std::shared_ptr<IPageScript> Current;
};

}  // namespace social
