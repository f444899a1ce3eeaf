// A frame beside small cards: shows the one that was tapped last, larger. A tap on it opens it in full size.
#pragma once

#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen::shop {

class CardPreview : public platform::DisplayContainer {
public:
    static constexpr double WIDTH = 280;
    static constexpr double HEIGHT = 388;

    // Shows a card in the frame. Its picture must be among `CardPictures()`.
    void Show(std::int32_t cardTemplateId);
    // Shows a card as `Show` does, and lets it grow into its place.
    void Reveal(std::int32_t cardTemplateId);
    bool IsEmpty() const { return !mCard; }

protected:
    void OnCreated() override;

private:
    platform::DisplayPointer mCard;
};

}  // namespace driftpeak::screen::shop
