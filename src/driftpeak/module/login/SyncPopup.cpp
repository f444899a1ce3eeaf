/*
 * Lets the player choose between two saves by drawing the same panel twice, once for the device
 * and once for the server. Each panel shows the progress of its save and has one button, labelled
 * with the date of that save. A tap hands the choice to the VEXMData store and then closes the
 * popup, with NO for the device and YES for the server, so whoever opened it can tell them apart.
 */
#include "driftpeak/module/login/SyncPopup.hpp"

#include <ctime>

#include "driftpeak/project/save/SyncPopupData.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "mobile/asset/AssetCreationUtil.hpp"
#include "util/number/NumberStringUtil.hpp"

namespace driftpeak::screen {

using core::CurrencyTypes;
using mobile::Assets;
using project::EScale9Definition;
using project::VEXMData;

namespace {

constexpr double PANEL_Y = 150;
constexpr double PANEL_WIDTH = 350;
constexpr double PANEL_HEIGHT = 360;

// Writes a date in the way that is set on the device.
std::string LocalDateText(const platform::Date& date) {
    // The date counts milliseconds, while time_t is used in seconds here: 1500000 becomes 1500.
    const auto seconds = static_cast<std::time_t>(date.time / 1000);
    std::tm parts{};
    localtime_r(&seconds, &parts);
    char text[64] = {};
    std::strftime(text, sizeof text, "%x %X", &parts);
    return text;
}

}  // namespace

void SyncPopup::Draw() {
    const auto& data = GetData<project::SyncPopupData>();
    AddSmallBackground();
    AddCornerIcon("loginpopup_fbloginico");
    AddTitle(data.Title);
    AddText({.x = 40, .y = 74, .width = 720, .height = 70, .color = project::ETextColor::BROWN}, data.Text);
    // The space left beside the panels is split into three equal gaps: left, middle and right. On
    // a background 800 wide, each is (800 - 700) / 3 = 33.3, so the panels start at 33.3 and
    // 416.7.
    const double gap = (BackgroundWidth() - 2 * PANEL_WIDTH) / 3;
    AddPanel({"sync_device", "loginpopup_sync_save_icon", data.TextDateDevice, data.DataDevice}, gap,
             {this, &SyncPopup::UseDeviceData});
    AddPanel({"sync_server", "loginpopup_sync_server_icon", data.TextDateServer, data.DataServer},
             2 * gap + PANEL_WIDTH, {this, &SyncPopup::UseServerData});
}

// All positions count from `x` and PANEL_Y, so both panels look alike. `panel.progress` is a
// reference into the popup's data; it is read only during this call, and the button's callback
// doesn't keep it.
void SyncPopup::AddPanel(const Panel& panel, double x, platform::Callback<void()> onChosen) {
    UI().AddChild(
            Assets().GetScale9Image(EScale9Definition::LOGINPOPUP_SYNC_DARKZONE, PANEL_WIDTH, PANEL_HEIGHT))
        ->SetPosition(x, PANEL_Y);
    AddPicture("loginpopup_sync_overlay", x + 5, PANEL_Y + 5);
    UI().AddChild(Assets().GetImage(panel.icon))->SetPosition(x + 14, PANEL_Y + 10);
    AddText({.x = x + 96, .y = PANEL_Y + 24, .width = PANEL_WIDTH - 110, .height = 44, .size = 30},
            panel.heading);
    AddButton({.width = PANEL_WIDTH - 40, .height = 80}, x + 20, PANEL_Y + 90,
              LocalDateText(panel.progress.SaveDate), std::move(onChosen))
        ->SetName(panel.name);

    const std::pair<CurrencyTypes, std::int32_t> amounts[] = {
        {CurrencyTypes::INGAME, panel.progress.CoinsOwned},
        {CurrencyTypes::CARD_PIECE, panel.progress.CardPiecesOwned},
        {CurrencyTypes::RMT, panel.progress.DuelPointsOwned}};
    // The three rows start at 340, 392 and 444. The last text ends at 484, inside the panel, which
    // ends at 510.
    double y = PANEL_Y + 190;
    for (const auto& [currency, amount] : amounts) {
        UI().AddChild(mobile::CreateCurrencyVisual(currency))->SetPosition(x + 24, y);
        AddText({.x = x + 78,
                 .y = y,
                 .width = 140,
                 .height = 40,
                 .size = 28,
                 .horizontal = platform::HorizontalAlign::LEFT},
                util::NumberStringUtil::AddCommaSeperator(amount));
        y += 52;
    }
    const std::int32_t league = panel.progress.LeagueNumber;
    // The pictures are numbered from 0 and the leagues from 1, so league 5 takes picture 4. League
    // 0 takes picture 0 too instead of a negative index, while the text below still says 0.
    const auto icon = UI().AddChild(Assets().GetImage("common_leagueicon", std::max(league - 1, 0)));
    icon->SetPosition(x + 240, PANEL_Y + 200);
    // The text box is as wide as the icon, so the number stands under it.
    AddText({.x = x + 240, .y = PANEL_Y + 276, .width = icon->Width(), .height = 40, .size = 30},
            std::to_string(league));
}

void SyncPopup::UseDeviceData() {
    VEXMData::Store().UseDeviceData();
    // Only the choice of the device's data is followed by a save from here; the server's data is
    // taken over without one.
    VEXMData::Save(true);
    Close(popup::EPopupCloseData::NO);
}

void SyncPopup::UseServerData() {
    VEXMData::Store().UseServerData();
    Close(popup::EPopupCloseData::YES);
}

}  // namespace driftpeak::screen
