/*
 * Reads a table of commands from XML and answers questions about them. LoadChannelList asks for
 * the file, OnLoaded fills mCommands and tells the outcome, and the queries go through Find. Until
 * a load has succeeded, no command is known.
 */
#include "common/core/client/ChannelList.hpp"

#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"

namespace common {

void ChannelList::LoadChannelList() {
    ManagerA::LoaderManager->LoadXML("config/ChannelList.xml", {this, &ChannelList::OnLoaded},
                                     {.resourceId = 0, .isForeground = true});
}

void ChannelList::OnLoaded(const tovra::XmlDocument& document) {
    if (!document) return DispatchEvent(EngineEvent(EngineEvent::CHANNEL_LOAD_FAILED));
    // A missing number reads as 0 and a missing flag as false. Flags must be written as numbers:
    // "1" sets one, "true" doesn't. If a channel and command come twice, the later entry wins.
    for (const pugi::xml_node channel : document->document_element().children("channel"))
        for (const pugi::xml_node command : channel.children("command"))
            mCommands[{channel.attribute("id").as_int(), command.attribute("id").as_int()}] = {
                .name = command.attribute("name").value(),
                .securityLevel = command.attribute("securityLevel").as_int(),
                .encryptedIn = command.attribute("encryptedIn").as_int() != 0,
                .encryptedOut = command.attribute("encryptedOut").as_int() != 0};
    DispatchEvent(EngineEvent(EngineEvent::CHANNEL_LOAD_SUCCESS));
}

const ChannelList::CommandAttributes* ChannelList::Find(std::int32_t channel, std::int32_t command) const {
    const auto found = mCommands.find({channel, command});
    return found == mCommands.end() ? nullptr : &found->second;
}

bool ChannelList::IsCommandEncryptedToServer(std::int32_t channel, std::int32_t command) const {
    const auto* const found = Find(channel, command);
    // The list names directions as the server sees them: what comes in there is what the game
    // sends. False also stands for an unknown command.
    return found && found->encryptedIn;
}

bool ChannelList::IsCommandEncryptedToClient(std::int32_t channel, std::int32_t command) const {
    const auto* const found = Find(channel, command);
    return found && found->encryptedOut;
}

std::int32_t ChannelList::CommandSecurityLevel(std::int32_t channel, std::int32_t command) const {
    const auto* const found = Find(channel, command);
    return found ? found->securityLevel : -1;
}

}  // namespace common
