// What both screens of the deck builder have in common: their background, and the table on which a deck lies.
#pragma once

#include "driftpeak/common/deckdisplay/FullDeckDisplay.hpp"
#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::deckbuilder {

inline std::shared_ptr<mobile::AdaptativeBG> CreateBackground() {
    constexpr platform::Color FILL = 0x000107;
    constexpr project::Scale9 TOP_STRIP{"deckbuilder_topbackground", {123, 12, 26, 20}};
    return platform::Make<mobile::AdaptativeBG>("menubackground_bluebg", FILL, TOP_STRIP);
}

// The table: fifteen places for cards, and a frame in which one card is shown in full size.
class DeckTable : public platform::DisplayContainer {
public:
    const std::shared_ptr<shared::FullDeckDisplay> deckDisplay = platform::Make<shared::FullDeckDisplay>();

    double Width() const override { return shared::FullDeckDisplay::DECK_DISPLAY_WIDTH; }
    double Height() const override { return shared::FullDeckDisplay::DECK_DISPLAY_HEIGHT; }

protected:
    void OnCreated() override {
        constexpr int COLUMNS = 5;
        constexpr int ROWS = 3;
        constexpr double STEP_X = 130;
        constexpr double STEP_Y = 130;
        constexpr double PREVIEW_X = 655;
        constexpr double PREVIEW_WIDTH = 280;
        DisplayContainer::OnCreated();
        for (int place = 0; place < COLUMNS * ROWS; ++place)
            AddChild(mobile::Assets().GetImage("deckbuilder_EmptyCard"))
                ->SetPosition(place % COLUMNS * STEP_X, place / COLUMNS * STEP_Y);
        AddChild(mobile::Assets().GetScale9Image(project::EScale9Definition::DECKBUILDER_FRAME_CARDPREVIEW,
                                                 PREVIEW_WIDTH, Height()))
            ->SetX(PREVIEW_X);
        AddChild(deckDisplay);
    }
};

}  // namespace driftpeak::screen::deckbuilder
