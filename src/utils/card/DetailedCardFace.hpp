// A whole card, for reading: name, kind, points and the texts of its effects. One class draws all looks; what
// tells them apart stands in a layout.
//
//     AddChild(platform::Make<DetailedCardFace>(id, EDetailedCard::FULL));
#pragma once

#include <optional>

#include "driftpeak/project/inventory/EffectTexts.hpp"
#include "utils/card/CardAssetManager.hpp"
#include "utils/card/CardFace.hpp"
#include "utils/card/QuantityPanel.hpp"

namespace driftpeak::shared {
class NecroEvent;
}

namespace utils {

enum class EDetailedCard {
    ZOOMED,    // a wide card, as shown beside a duel
    FULL,      // a card in full size
    CRAFTING,  // a card in full size, with a shade over it if the player has none
};

// What a duel adds to its cards.
struct AdditionalCardData {
    bool cardIsOwnedByOpponent = false;
    std::int32_t friendAmount = 0;  // how many friends help the card's owner in the duel
};

struct DetailedCardLayout;

class DetailedCardFace : public platform::DisplayContainer {
public:
    // Small texts stay readable at any scale.
    DetailedCardFace(std::int32_t cardTemplateId, EDetailedCard kind, double scale = 1,
                     const std::optional<AdditionalCardData>& duelData = {});
    ~DetailedCardFace() override;

    void DisplayCardTemplate(std::int32_t cardTemplateId);
    // Takes the picture from `CardPictures()`, where it must have been loaded.
    void DisplayCardVisual() { DisplayPictureOf(CardPictures()); }
    // Loads the picture for this face alone, and shows it as soon as it is there.
    void LoadCardVisual();
    // Shows how many copies the player has. Without this call, no number is shown.
    void SetCardQuantity(std::int32_t quantity);
    std::int32_t CardQuantity() const { return mQuantityPanel ? mQuantityPanel->Quantity() : 1; }
    // Show other points than those of the template, or all points of the player's own copy of the card.
    void SetAttack(std::int32_t attack);
    void SetDefense(std::int32_t defense);
    void SetPointsOf(const driftpeak::project::Card& card);
    // Says how many cards lie in the graveyard of the card's owner: some effects grow with them.
    void SetNecroCount(std::int32_t count);

    std::int32_t CardTemplateId() const { return mCardTemplateId; }
    bool IsMonsterCard() const;

protected:
    void OnCreated() override;

private:
    void AddTexts();
    void AddIcons();
    void AddPoints();
    void AddFriendship();
    void UpdateEffectTexts();
    void DisplayPictureOf(const CardAssetManager& pictures);
    void OnNecroUpdate(const driftpeak::shared::NecroEvent& event);
    std::shared_ptr<platform::Image> AddIcon(std::string_view name, platform::Point position,
                                             std::size_t frame = 0, double scale = 1);

    const EDetailedCard mKind;
    const double mScale;
    const std::optional<AdditionalCardData> mDuelData;
    const std::unique_ptr<const DetailedCardLayout> mLayout;
    std::int32_t mCardTemplateId;
    std::shared_ptr<const driftpeak::project::CardTemplate> mTemplate;
    std::vector<driftpeak::project::DisplayedEffectData> mEffects;
    std::int32_t mNecroCount = 0;
    std::shared_ptr<CardAssetManager> mOwnPictures;
    std::shared_ptr<platform::Image> mPicture;
    std::shared_ptr<platform::Image> mBarBottom;
    std::shared_ptr<platform::TextField> mAttack;
    std::shared_ptr<platform::TextField> mDefense;
    std::shared_ptr<platform::TextField> mEffectText;
    std::shared_ptr<QuantityPanel> mQuantityPanel;
    platform::DisplayPointer mShade;
};

}  // namespace utils
