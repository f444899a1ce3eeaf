// The base of every service of a duel on screen. All of them exist when the first is initialised, in the
// order in which `DuelSession` lists them; what they have on screen is made later, when the pictures are
// loaded.
#pragma once

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "platform/event/EventDispatcher.hpp"

namespace driftpeak::screen::cardgame {

class DuelSession;

class AbstractHandler : public platform::EventDispatcher, public platform::IDisposable {
public:
    explicit AbstractHandler(DuelSession& session) : mSession(session) {}

    // Called before the duel is built, so its record may still be changed.
    virtual void Init() {}
    virtual void OnVisualCreated() {}
    // An override must not use other services, as they may be disposed already.
    void Dispose() override { RemoveEventListeners(); }

protected:
    // One of the duel's texts.
    static std::string Localize(std::string_view key) {
        return project::Localize(project::ELocalizationName::CARD_GAME, key);
    }

    DuelSession& mSession;
};

}  // namespace driftpeak::screen::cardgame
