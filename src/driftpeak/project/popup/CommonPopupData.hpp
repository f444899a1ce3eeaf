// The popups that every part of the game uses. All texts are finished ones. `PopupManagerUtil` opens most of
// them.
#pragma once

#include <optional>
#include <string>

#include "driftpeak/project/screen/PopupData.hpp"
#include "driftpeak/project/ui/ECommonButton.hpp"
#include "platform/text/TextLayout.hpp"

namespace driftpeak::project {

// A title, a text and an OK button. Closes without a choice.
struct InfoPopupData : PopupData {
    InfoPopupData() = default;
    explicit InfoPopupData(std::string title, std::optional<std::string> content = {}, ButtonLook look = {})
        : titleText(std::move(title)), contentText(std::move(content)), button(look) {}

    std::string titleText;
    std::optional<std::string> contentText;
    ButtonLook button;
};

// Asks a question, and answers with the choice of the button that was tapped.
struct TwoChoicePopupData : InfoPopupData {
    struct Choice {
        std::string text;
        std::optional<EPopupCloseData> answer;
        ButtonLook look;
    };
    TwoChoicePopupData(std::string title, std::string content, Choice left, Choice right)
        : InfoPopupData(std::move(title), std::move(content)),
          first(std::move(left)),
          second(std::move(right)) {}

    Choice first;
    Choice second;
};

// As `InfoPopupData`, with a button that leads to the page on which the player can write to us.
struct ContactUsPopupData : InfoPopupData {
    ContactUsPopupData(std::string title, std::string content, std::string label)
        : InfoPopupData(std::move(title), std::move(content)), buttonText(std::move(label)) {}

    std::string buttonText;
};

// Tells that something can't be done. It lies above all other popups.
struct WarningPopupData : PopupData {
    WarningPopupData(std::string title, std::string content)
        : PopupData(EElementLayerList::SYNC_POPUP),
          titleText(std::move(title)),
          contentText(std::move(content)) {}

    std::string titleText;
    std::string contentText;
};

// Keeps the player from touching anything until it is closed by whoever opened it.
struct LoadingBlockerPopupData : PopupData {
    double blockerAlpha = 0.6;
    std::string loadingText;
    std::optional<platform::TextFormat> loadingTextFormat;  // if it isn't the usual one
};

// What the popups about logging in answer, as `PopupAnswer::customData`. The Back key answers nothing.
enum class ELoginCloseData { LOGIN, PLAY_OFFLINE, CANCEL };

// Shows what the player gains by logging in. It can also log them in, and load their save.
struct AdvantageLoginPopupData : PopupData {
    AdvantageLoginPopupData(bool required, bool autoLoad)
        : isRequired(required), autoLoadPlayerData(autoLoad) {}

    bool isRequired;          // the player must log in for what they want to do
    bool autoLoadPlayerData;  // loads the player's save after the login, and then opens the main menu
};

// The player's settings.
struct OptionPopupData : PopupData {};

// Asks friends to join the game.
struct InviteFriendsPopupData : PopupData {};

// Tells that a connection is needed, or lost.
struct LoginWarningPopupData : PopupData {
    LoginWarningPopupData(std::string title, std::string content)
        : titleText(std::move(title)), contentText(std::move(content)) {}

    std::string titleText;
    std::string contentText;
};

}  // namespace driftpeak::project
