/*
 * Shows one of several notices about updates, the connection, disk space or a download, chosen by
 * the displayState in the popup's data. Draw finds the matching row of LOOKS and builds title,
 * text, buttons and icon from it, and a tap leads to Do with the action of that button. Most
 * actions close the popup with an answer for its opener. A download instead swaps the buttons and
 * the size for a progress bar, which OnProgress fills until the files are ready and the popup
 * closes itself.
 */
#include "driftpeak/popup/VersionUpdatePopup.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/externalfile/ExternalFileController.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/net/Network.hpp"
#include "tovraToolKit/util/StringUtil.hpp"

namespace driftpeak::popup {

using common::ManagerA;
using project::ExternalFileController;
using project::ExternalFileEvent;
using DisplayState = project::VersionUpdateData::DisplayState;

namespace {

// These popups have buttons of their own, as they may come before the game's are there.
constexpr project::CommonButton VU_GREEN_BUTTON{{"versionUpdate_btn_frame_green", {11, 30, 30, 3}},
                                                {"versionUpdate_btn_frame_green_down", {11, 17, 30, 16}}};
constexpr project::CommonButton VU_LIGHT_BLUE_BUTTON{
    {"versionUpdate_btn_frame_LightBlue", {11, 30, 30, 3}},
    {"versionUpdate_btn_frame_LightBlue_down", {11, 17, 30, 16}}};
constexpr double NORMAL = 270;
constexpr double WIDE = 318;

}  // namespace

// One button of a notice. The defaults suit the common case, so rows of LOOKS name a kind or width
// only where it differs.
struct VersionUpdatePopup::Button {
    std::string_view key;
    Action action;
    project::CommonButton kind = VU_GREEN_BUTTON;
    double width = NORMAL;
};

// What a notice shows for one state. The strings are keys for translation, apart from icon, which
// names a picture.
struct VersionUpdatePopup::Look {
    DisplayState state;
    std::string_view title;
    std::string_view description;
    std::string_view icon;
    std::vector<Button> buttons;  // from left to right
    bool hasSize = false;
};

// Draw uses the row it finds without a check, so each displayState that reaches this popup needs a
// row here.
const VersionUpdatePopup::Look VersionUpdatePopup::LOOKS[] = {
    {DisplayState::NEW_APP_UPDATE_STATE,
     "POPUP_VERSION_TITLE",
     "POPUP_VERSION_DESC",
     "versionUpdate_icoNewVersion",
     {{"POPUP_VERSION_LATER_BTN", Action::SKIP, VU_LIGHT_BLUE_BUTTON},
      {"POPUP_VERSION_UPDATE_BTN", Action::OPEN_STORE}}},
    {DisplayState::VERSION_UNAVAILABLE,
     "POPUP_VERSION_TITLE",
     "POPUP_VERSION_DESC_2",
     "versionUpdate_icoNewVersion",
     {{"POPUP_VERSION_UPDATE_BTN", Action::OPEN_STORE}}},
    {DisplayState::CONNECTION_REQUIRED_STATE,
     "POPUP_DOWNLOAD_OFFLINE_TITLE",
     "POPUP_DOWNLOAD_OFFLINE_DESC",
     "versionUpdate_icoConnectionRequired",
     {{"POPUP_DOWNLOAD_OFFLINE_BTN", Action::CLOSE, VU_GREEN_BUTTON, WIDE}}},
    {DisplayState::TEST_CONNECTION_CONTINUE_OFFLINE,
     "POPUP_DOWNLOAD_OFFLINE_TITLE",
     "test_continue_popup_description",
     "versionUpdate_icoConnectionRequired",
     {{"POPUP_DOWNLOAD_OFFLINE_BTN", Action::OK, VU_GREEN_BUTTON, WIDE},
      {"POPUP_VERSION_LATER_BTN", Action::SKIP, VU_LIGHT_BLUE_BUTTON}}},
    {DisplayState::EXTRA_CONTENT_REQUIRED_STATE,
     "POPUP_EXT_DOWNLOAD_TITLE",
     "POPUP_EXT_DOWNLOAD_DESC",
     "versionUpdate_icoExternalAssets",
     {{"POPUP_EXT_DOWNLOAD_BTN", Action::DOWNLOAD}},
     true},
    {DisplayState::NOT_ENOUGH_DISK_SPACE_STATE,
     "POPUP_DISKSPACE_TITLE",
     "POPUP_DISKSPACE_DESC",
     "versionUpdate_icoNeedDiskSpace",
     {{"POPUP_DISKSPACE_BTN", Action::CLOSE}},
     true},
    {DisplayState::ERROR_ALERT_STATE,
     "POPUP_ERROR_TITLE",
     "POPUP_ERROR_DESC",
     "versionUpdate_icoErrorAlert",
     {{"POPUP_ERROR_BTN", Action::CLOSE}}},
};

void VersionUpdatePopup::Draw() {
    const DisplayState state = GetData<project::VersionUpdateData>().displayState;
    const Look& look = *std::ranges::find(LOOKS, state, &Look::state);
    AddSmallBackground();
    AddTitle(Localize(look.title));
    // This text stands in the section that all popups share, the others in one of their own.
    const bool isOfPopups = state == DisplayState::TEST_CONNECTION_CONTINUE_OFFLINE;
    // With a size to show, the text ends at 100 + 190 = 290, just above the size line at 300.
    // Without one it may reach down to 350.
    AddText({.x = 40,
             .y = 100,
             .width = BackgroundWidth() - 80,
             .height = look.hasSize ? 190.0 : 250.0,
             .size = 40,
             .color = project::ETextColor::BROWN},
            isOfPopups ? project::Localize(project::ELocalizationName::POPUP, look.description)
                       : Localize(look.description));
    if (look.hasSize) DrawSize(state == DisplayState::EXTRA_CONTENT_REQUIRED_STATE);
    DrawButtons(look);
    AddCornerIcon(look.icon);
}

void VersionUpdatePopup::DrawSize(bool isDownload) {
    const double size = GetData<project::VersionUpdateData>().downloadSize;
    // NO_SIZE counts as unknown only for a download. For missing disk space the number is put into
    // the text as it is.
    const bool isUnknown = isDownload && size == project::VersionUpdateData::NO_SIZE;
    mOffer.push_back(UI().AddChild(utils::TextFieldFromFormat(
        {.x = 40,
         .y = 300,
         .width = BackgroundWidth() - 80,
         .height = 50,
         .size = 44,
         .color = project::ETextColor::BROWN},
        isUnknown ? "Debug download"
                  : tovra::StringUtil::Format(Localize("POPUP_EXT_DOWNLOAD_SIZE"), size))));
}

void VersionUpdatePopup::DrawButtons(const Look& look) {
    // Each button is centred in an equal share of the width. On a background 800 wide, two buttons
    // of 270 get shares of 400 and stand at x = 65 and 465; a single one stands at 265.
    const double part = BackgroundWidth() / static_cast<double>(look.buttons.size());
    double x = 0;
    for (const Button& button : look.buttons) {
        mOffer.push_back(AddButton({.kind = button.kind, .width = button.width},
                                   x + (part - button.width) / 2, 400, Localize(button.key),
                                   {this, [this, action = button.action] { Do(action); }}));
        x += part;
    }
}

void VersionUpdatePopup::Do(Action action) {
    switch (action) {
        case Action::CLOSE:
            return Close();
        case Action::OK:
            return Close(EPopupCloseData::OK);
        case Action::SKIP:
            return Close(EPopupCloseData::SKIP);
        // The popup stays open behind the store page, so the player comes back to the same notice.
        case Action::OPEN_STORE:
            platform::Runtime::Current().network.OpenWebPage(
                ManagerA::Util->GetVar("web", "store_page").value_or(""));
            return;
        case Action::DOWNLOAD:
            return Download();
    }
}

// Everything is made ready before onStartLoading is called at the end. The listeners must already
// be there in case events come at once, and OnProgress needs mBar to exist.
void VersionUpdatePopup::Download() {
    auto& files = ManagerA::Require<ExternalFileController>();
    files.AddEventListener(ExternalFileEvent::ON_FILE_PROGRESS, {this, &VersionUpdatePopup::OnProgress});
    files.AwaitEvent({ExternalFileEvent::ON_FILE_READY}, {this, [this] { Close(); }});
    // Clears the size line and the buttons, whose places at y = 300 and 400 the new text and the
    // bar take over. With the button gone, a second tap cannot start the download again.
    for (const platform::DisplayPointer& part : mOffer) part->Discard();

    AddText({.x = 40,
             .y = 300,
             .width = BackgroundWidth() - 80,
             .height = 50,
             .size = 44,
             .color = project::ETextColor::BROWN},
            Localize("POPUP_EXT_DOWNLOAD_DL"));
    const auto background = AddPicture("versionUpdate_bgProgressBar", 0, 400);
    background->SetX((BackgroundWidth() - background->Width()) / 2);
    mBar = UI().AddChild(
        platform::Make<mobile::ProgressionSprite>(mobile::Assets().GetImage("versionUpdate_progressBar")));
    mBar->SetPosition(background->X(), background->Y());
    mBar->SetDisplayPercent(mProgress);
    const auto& onStartLoading = GetData<project::VersionUpdateData>().onStartLoading;
    if (onStartLoading) onStartLoading();
}

void VersionUpdatePopup::OnProgress(platform::Event& event) {
    const auto& step = dynamic_cast<const ExternalFileEvent&>(event);
    // Each event adds its step to the sum instead of stating the total. With 4 pieces, a
    // ProcessProgress of 0.5 adds 0.125, so 0.25 becomes 0.375. The cap keeps rounding or extra
    // events from pushing the bar past its full width.
    mProgress = std::min(mProgress + step.ProcessProgress / step.TotalInstallationPiece, 1.0);
    mBar->SetDisplayPercent(mProgress);
}

}  // namespace driftpeak::popup
