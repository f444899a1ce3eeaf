// What a duel node asks the player before its duel.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::screen::map {

// Answers true when the player wants the duel.
struct DuelInfoPopupData : project::PopupData {
    std::int32_t characterId = 0;  // the character whose portrait is shown
    std::string characterName;
    std::string friendId;  // the friend whose picture is shown beside the portrait; empty for none
    std::string text;      // what the opponent says
    std::int32_t energyCost = 0;
    std::int32_t cardSeriesLimitation = 0;
};

// Answers with the `starId` that the player chose.
struct DuelStarPopupData : project::PopupData {
    struct StarInfo {
        std::int32_t starId = 0;  // 0 for the plain duel
        std::string title;
        std::string rules;
        bool isEarned = false;
    };
    std::vector<StarInfo> duelStars;
    std::int32_t energyCost = 0;
    std::int32_t cardSeriesLimitation = 0;
};

class DuelInfoPopup : public popup::Popup {
public:
    DuelInfoPopup() : Popup(project::ELocalizationName::MAP) {}

protected:
    mobile::ExternalAssetManager::Names ExternalAssetList() const override;
    void Draw() override;
};

class DuelStarPopup : public popup::Popup {
public:
    DuelStarPopup() : Popup(project::ELocalizationName::MAP) {}

protected:
    void Draw() override;

private:
    void DrawChallenge(const DuelStarPopupData::StarInfo& star, double x);
};

}  // namespace driftpeak::screen::map
