// The commands that a game server knows, by channel, with what their messages need on the way there. They
// stand in "config/ChannelList.xml".
//
// This game ships no such list: its messages say themselves how they travel.
#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "platform/event/EventDispatcher.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace common {

class ChannelList : public platform::EventDispatcher {
public:
    // Tells `EngineEvent::CHANNEL_LOAD_SUCCESS`, or `CHANNEL_LOAD_FAILED`.
    void LoadChannelList();

    bool CommandExist(std::int32_t channel, std::int32_t command) const { return Find(channel, command); }
    bool IsCommandEncryptedToServer(std::int32_t channel, std::int32_t command) const;
    bool IsCommandEncryptedToClient(std::int32_t channel, std::int32_t command) const;
    // -1 for a command that the list doesn't hold.
    std::int32_t CommandSecurityLevel(std::int32_t channel, std::int32_t command) const;

private:
    struct CommandAttributes {
        std::string name;
        std::int32_t securityLevel = 0;
        bool encryptedIn = false;
        bool encryptedOut = false;
    };

    const CommandAttributes* Find(std::int32_t channel, std::int32_t command) const;
    void OnLoaded(const tovra::XmlDocument& document);

    std::map<std::pair<std::int32_t, std::int32_t>, CommandAttributes> mCommands;  // by channel and command
};

}  // namespace common
