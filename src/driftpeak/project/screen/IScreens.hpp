// The only way from managers to the screens: by it they change the screen, show a popup, and ask what is
// shown.
//
//     IScreens::Current().LeaveFor(EGlintModuleDefinition::CARD_GAME, duelData);
//     IScreens::Current().ShowPopup(std::make_shared<InfoPopupData>(title, text), {this, &Shop::OnAnswer});
#pragma once

#include <any>
#include <memory>
#include <optional>
#include <vector>

#include "driftpeak/project/screen/EGlintModuleDefinition.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

// What a screen is opened with: a record of the class that the screen expects, or nothing.
using ModuleData = std::any;

class IScreens {
public:
    virtual ~IScreens() = default;

    // The screens in force. If there are none, as in most tests of managers, nothing is ever shown or
    // answered.
    static IScreens& Current();

    // The game has such a screen or panel.
    virtual bool HasModule(EGlintModuleDefinition definition) const = 0;
    // Saves the game, closes the panels and with the next frame the open screen, and opens the other. When
    // there is no such screen, nothing changes.
    virtual void LeaveFor(EGlintModuleDefinition definition, ModuleData data = {}) = 0;
    // Leaves for the screen that was open before this one, without any data.
    virtual void ChangeToPreviousModule() = 0;
    // Opens a screen as `LeaveFor` does, but leaves the panels open, for the rare screen that needs them
    // again.
    virtual void ChangeModule(EGlintModuleDefinition definition, ModuleData data = {}) = 0;
    // Opens a panel over the screen, or closes it.
    virtual void OpenSubModule(EGlintModuleDefinition definition, ModuleData data = {}) = 0;
    virtual void CloseSubModule(EGlintModuleDefinition definition) = 0;
    // The screen that is open, or about to open.
    virtual std::optional<EGlintModuleDefinition> MainModule() const = 0;
    // Does what the Back key does: what the player sees on top, a popup, a panel or the screen, takes its
    // step back. False when there is nothing yet.
    virtual bool Back() = 0;
    // Tells the screen that the server can no longer be reached: a live duel, for one, must end.
    virtual void TellDisconnection() = 0;

    // Shows a popup, and gives its id. It appears at once, on top of others, or waits behind those that are
    // open if it may. The handler is called once, when the player has closed the popup.
    virtual std::int32_t ShowPopup(std::shared_ptr<PopupData> data, PopupAnswerHandler onClosed = nullptr,
                                   bool queueIfBusy = true) = 0;
    // Closes a popup as if the player had done so: its opener hears of it, and the next popup appears.
    virtual void DismissPopup(std::int32_t id) = 0;
    // Closes a popup without telling its opener. Popups that wait go on waiting.
    virtual void ClosePopup(std::int32_t id) = 0;
    virtual void CloseAllPopups() = 0;
    // Forgets the popups that wait. Their openers hear nothing.
    virtual void ClearPopupQueue() = 0;

    struct OpenPopup {
        std::int32_t id;
        std::shared_ptr<const PopupData> data;
    };
    // The open popups, the oldest first. Those that wait are left out.
    virtual std::vector<OpenPopup> OpenPopups() const = 0;
    bool IsPopupDisplayed() const { return !OpenPopups().empty(); }
};

// Puts screens in force for as long as it lives.
class ScreensScope {
public:
    explicit ScreensScope(IScreens& screens);
    ~ScreensScope();
    ScreensScope(const ScreensScope&) = delete;
    ScreensScope& operator=(const ScreensScope&) = delete;

private:
    IScreens* mPrevious;
};

}  // namespace driftpeak::project
