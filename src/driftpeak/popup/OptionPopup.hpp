// The player's settings: music, effects, and how fast duels are. Each change holds at once.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "mobile/display/CheckBox.hpp"

namespace driftpeak::popup {

class OptionPopup : public Popup {
public:
    OptionPopup() : Popup(project::ELocalizationName::OPTION) {}

private:
    using CheckBoxPointer = std::shared_ptr<mobile::CheckBox>;

    void Draw() override;
    void DrawSounds();
    void DrawSpeeds();
    void DrawForum();
    CheckBoxPointer AddCheckBox(std::string_view skin, platform::Point position,
                                platform::Callback<void()> onTap);

    void ShowMutes();
    void ChangeSpeed(std::int32_t speed);

    CheckBoxPointer mMusic;  // the box is ticked while the music is muted
    CheckBoxPointer mEffects;
    std::vector<CheckBoxPointer> mSpeeds;
};

}  // namespace driftpeak::popup
