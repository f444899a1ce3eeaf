// A card as it lies on the mat, or small in a list: its picture in a frame, and a monster's points below.
//
// It takes its picture from `CardPictures()`, where it must have been loaded.
#pragma once

#include "driftpeak/project/inventory/Cards.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Image.hpp"
#include "platform/text/TextField.hpp"

namespace utils {

enum class ECompactCard {
    DUEL_CARD,   // shows a monster's attack
    SMALL_CARD,  // shows a monster's attack and defence
};

class CardFace : public platform::DisplayContainer {
public:
    static constexpr double CARD_WIDTH = 126;
    static constexpr double CARD_HEIGHT = 126;

    // Shows the card without its picture, which comes with `DisplayCardVisual`.
    CardFace(std::int32_t cardTemplateId, ECompactCard kind) : mKind(kind), mCardTemplateId(cardTemplateId) {}

    // Shows another card, at first without its picture.
    void DisplayCardTemplate(std::int32_t cardTemplateId);
    void DisplayCardVisual();
    // Show other points than those of the template, or all points of the player's own copy of the card.
    void SetAttack(std::int32_t attack);
    void SetDefense(std::int32_t defense);
    void SetPointsOf(const driftpeak::project::Card& card);

    std::int32_t CardTemplateId() const { return mCardTemplateId; }
    // Null if the game no longer has the card. Then only a frame is shown.
    const std::shared_ptr<const driftpeak::project::CardTemplate>& Template() const { return mTemplate; }
    bool IsMonsterCard() const;

    // The player's copy for which the face stands. It is set by whoever moves cards about. Showing another
    // card forgets it.
    std::shared_ptr<driftpeak::project::Card> cardInstance;

protected:
    void OnCreated() override;

private:
    void AddPoints();

    ECompactCard mKind;
    std::int32_t mCardTemplateId;
    std::shared_ptr<const driftpeak::project::CardTemplate> mTemplate;
    std::shared_ptr<platform::Image> mPicture;
    platform::DisplayPointer mBand;
    std::shared_ptr<platform::TextField> mAttack;
    std::shared_ptr<platform::TextField> mDefense;
};

// Null if the id belongs to no card.
std::shared_ptr<const driftpeak::project::CardTemplate> FindCardTemplate(std::int32_t cardTemplateId);

}  // namespace utils
