// The base of every popup: a window in the middle of the screen, over a sheet that takes all touches.
//
//     class FarewellPopup : public Popup {
//         void Draw() override {
//             AddSmallBackground();
//             AddTitle(GetData<FarewellPopupData>().friendName);
//             AddText({.x = 40, .y = 100, .width = 720, .height = 280}, Localize("farewell_text"));
//             AddBottomButton({}, Localize("farewell_button"), {this, [this] { Close(); }});
//             AddCloseButton();
//         }
//     };
//
// A row in the table of popups joins it to its record (see `PopupRow`).
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/screen/PopupData.hpp"
#include "mobile/asset/ExternalAssetUser.hpp"
#include "platform/display/Image.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::popup {

using project::EPopupCloseData;

class Popup : public platform::Object, public platform::IDisposable, protected mobile::ExternalAssetUser {
public:
    using ClosedHandler = platform::Callback<void(const project::PopupAnswer& answer)>;

    // Takes the section of the popup's texts.
    explicit Popup(std::string_view stringSection = project::ELocalizationName::POPUP)
        : mStringSection(stringSection) {}

    // Called by the popup manager.
    virtual void Init(std::int32_t id, std::shared_ptr<project::PopupData> data, ClosedHandler onClosed);
    void Show();
    void Dispose() override;
    // Called for the Back key.
    virtual void Back() { Close(); }
    // False when it leaves something below it to be seen and touched.
    virtual bool CoversStage() const { return true; }

    std::int32_t Id() const { return mId; }
    const std::shared_ptr<project::PopupData>& Data() const { return mData; }

protected:
    // Fills `UI()`, once, when the pictures of `ExternalAssetList` are there. The popup may close meanwhile.
    virtual void Draw() = 0;
    // Tells all listeners that the popup is open. A popup that has hidden its `UI()` while it was drawn calls
    // this when it shows it; for the others it is done.
    void TellOpened() const;
    // Makes the sheet below the popup, which takes all touches.
    virtual platform::DisplayPointer CreateBlocker() const { return MakeBlocker(0x000B17, 0.75); }
    static platform::DisplayPointer MakeBlocker(platform::Color color, double alpha);

    // Closes the popup, and tells the opener. The opener also gets what the record's `customData` holds by
    // now.
    virtual void Close(std::optional<EPopupCloseData> choice);
    void Close() { Close(std::nullopt); }
    void CloseWith(std::any customData);

    template <class Data>
    Data& GetData() const {
        return dynamic_cast<Data&>(*mData);
    }
    std::string Localize(std::string_view key) const { return project::Localize(mStringSection, key); }
    platform::DisplayContainer& UI() const { return *mUiContainer; }
    platform::DisplayObject& Blocker() const { return *mBlocker; }

    // Draw this first. It lies in the middle of the stage, and all that follows is placed from its corner.
    void AddBackground(const platform::DisplayPointer& background);
    enum class BackgroundColor { SILVER, GOLD };
    void AddBigBackground(BackgroundColor color = BackgroundColor::SILVER);  // 900 by 600
    // 800 by 540. One without a title needs no header.
    void AddSmallBackground(bool hasHeader = true);
    void AddTitle(std::string text);  // in the band at the background's top
    void AddText(const utils::GlintTextFormat& format, std::string text);
    struct Line {
        std::string text;
        double size;
        double gap = 0;  // free space above the line
    };
    // Writes the lines one below the other, from the format's corner on, and gives the place where the last
    // one ends.
    double AddLines(utils::GlintTextFormat format, const std::vector<Line>& lines);
    // Puts the parts side by side, along a line at this height. Together they lie in the popup's middle.
    void AddRow(double y, const std::vector<platform::DisplayPointer>& parts, double gap = 20);
    std::shared_ptr<platform::Image> AddPicture(std::string_view name, double x, double y);
    // Adds a picture that sticks out of the background's upper left corner.
    void AddCornerIcon(std::string_view name) { AddPicture(name, -24, -24); }
    // Adds the button at the background's corner. It closes the popup without a choice, unless it is given
    // something else to do.
    void AddCloseButton(platform::Callback<void()> onTap = nullptr);
    std::shared_ptr<platform::Button> AddButton(const project::ButtonLook& look, double x, double y,
                                                std::string text, platform::Callback<void()> onTap);
    // Adds a button at the popup's bottom. It lies in the middle of the width or, if `parts` is more than 1,
    // of one of so many equal parts of the width.
    std::shared_ptr<platform::Button> AddBottomButton(const project::ButtonLook& look, std::string text,
                                                      platform::Callback<void()> onTap, int part = 0,
                                                      int parts = 1);

    static double StageWidth();
    static double StageHeight();
    double BackgroundWidth() const { return mBackground->Width(); }
    double BackgroundHeight() const { return mBackground->Height(); }

private:
    void OnExternalAssetsLoaded();
    void DrawAndTell();

    const std::string mStringSection;
    std::int32_t mId = 0;
    std::shared_ptr<project::PopupData> mData;
    ClosedHandler mOnClosed;
    platform::DisplayPointer mBlocker;
    platform::DisplayPointer mLoadingText;
    const std::shared_ptr<platform::DisplayContainer> mUiContainer =
        platform::Make<platform::DisplayContainer>();
    platform::DisplayPointer mBackground;
};

}  // namespace driftpeak::popup
