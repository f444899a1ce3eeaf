/*
 * Draws one leaderboard row: rank, picture, name and score. The data object carries the display
 * class and the row height for the scroller, and RefreshRender builds the row anew from the data
 * it finds set. The name is empty at first and filled in when the network gives it; without a
 * network manager it stays empty.
 */
#include "driftpeak/module/arena/LeaderboardEntryDisplay.hpp"

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/base/Text.hpp"
#include "util/number/NumberStringUtil.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::arena {

using platform::HorizontalAlign;
using utils::FacebookPictureDisplay;

// The row must not be null, as RefreshRender reads it without a check. The index is shown as it
// is, so 1 gives "1." and the caller decides where the count starts.
LeaderboardScrollerData::LeaderboardScrollerData(std::shared_ptr<project::HighScore> row, std::int32_t index)
    : AbstractScrollerData(mobile::VisualOf<LeaderboardEntryDisplay>, HEIGHT),
      score(std::move(row)),
      rank(index) {}

void LeaderboardEntryDisplay::RefreshRender() {
    constexpr double PLATE_HEIGHT = LeaderboardScrollerData::HEIGHT - 4;
    constexpr double RANK_WIDTH = 58;
    constexpr double NAME_X = RANK_WIDTH + 66;
    constexpr double SCORE_WIDTH = 150;

    const auto& data = GetData<LeaderboardScrollerData>();
    const std::string uid = platform::NumberToText(data.score->externalId);
    // A row can be drawn again for another player, so the old parts are removed first; otherwise
    // they would stay underneath the new ones.
    RemoveChildren(true);
    const auto plate = AddChild(mobile::Assets().GetImage("arenapopup_leaderboard_entry_display"));
    const auto addText = [&](double x, double width, HorizontalAlign align, std::string text) {
        return AddChild(utils::TextFieldFromFormat({.x = x,
                                                    .width = width,
                                                    .height = PLATE_HEIGHT,
                                                    .size = 28,
                                                    .color = project::ETextColor::BROWN,
                                                    .horizontal = align},
                                                   std::move(text)));
    };
    addText(4, RANK_WIDTH, HorizontalAlign::CENTER, std::to_string(data.rank) + ".");
    const auto picture =
        AddChild(platform::Make<FacebookPictureDisplay>(uid, FacebookPictureDisplay::LEADERBOARD_POPUP_SIZE));
    // Starts where the rank's field ends, at 4 + 58 = 62.
    picture->SetPosition(RANK_WIDTH + 4,
                         (PLATE_HEIGHT - FacebookPictureDisplay::LEADERBOARD_POPUP_SIZE.y) / 2);
    picture->SetTouchable(false);
    // The name gets the width that the others leave. On a plate 600 wide it runs from 124 to 426,
    // and the score from 434 to 584.
    const auto name = addText(NAME_X, plate->Width() - NAME_X - SCORE_WIDTH - 24, HorizontalAlign::LEFT, "");
    addText(plate->Width() - SCORE_WIDTH - 16, SCORE_WIDTH, HorizontalAlign::RIGHT,
            util::NumberStringUtil::AddCommaSeperator(platform::ToInt32(data.score->score)));
    // The name may come late. If the row shows another player by then, its text field is gone, and nothing is
    // called.
    if (auto* const network = common::FindManager<project::IFacebookManagerMobile>())
        network->GetPlayerName(uid, {name.get(), [field = name.get()](const project::FBUserBO& user) {
                                         field->SetText(user.first_name);
                                     }});
}

}  // namespace driftpeak::screen::arena
