// Opens a booster: its cards turn up one by one, the best one last, and nobody can hurry them. Then the gauge
// of the booster's collection rises.
//
// It answers whether there was a legend among them, as a bool.
#pragma once

#include "driftpeak/module/shop/display/CardPreview.hpp"
#include "driftpeak/module/shop/display/PackGauge.hpp"
#include "driftpeak/popup/Popup.hpp"
#include "utils/card/HeldCardPictures.hpp"

namespace driftpeak::screen::shop {

struct PackageBoughtPopupData : project::PopupData {
    explicit PackageBoughtPopupData(const project::EBoosterPackInfo& pack) : boosterPackInfo(pack) {}

    const project::EBoosterPackInfo& boosterPackInfo;
    std::vector<std::int32_t> newCards;  // the templates of the cards that were in the booster, each once
    std::int32_t packageCardsOwned = 0;  // how many of the booster's cards the player had before
};

class PackageBoughtPopup : public popup::Popup {
public:
    PackageBoughtPopup() : Popup(project::ELocalizationName::SHOP) {}

    void Dispose() override;
    // Closes the popup, but only when all cards have been shown.
    void Back() override {
        if (mThanksButton && mThanksButton->IsEnabled()) CloseWith(HasLegend());
    }

private:
    void Draw() override;
    void Open();
    void DrawBooster();
    void DrawSlots();
    void DrawFoot();

    void RevealNextCard();
    void ShowCard();
    void EndReveal();

    bool HasLegend() const;
    platform::Point SlotPosition(std::size_t slot) const;
    // Plays a clip once, with its middle at this point.
    void Play(std::string_view clip, platform::Point middle, platform::Callback<void()> onPlayed = nullptr,
              double scale = 1);

    std::vector<std::int32_t> mCards;  // the rarest one last
    std::optional<utils::HeldCardPictures> mPictures;
    std::size_t mRevealed = 0;
    platform::DisplayPointer mLastCard;
    platform::Point mGrid;  // the upper left corner of the cards' grid
    std::shared_ptr<CardPreview> mPreview;
    std::shared_ptr<PackGauge> mGauge;
    std::shared_ptr<platform::Button> mThanksButton;
};

}  // namespace driftpeak::screen::shop
