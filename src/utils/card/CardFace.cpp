/*
 * Draws a compact card in layers: the frame is child 0, the picture goes in at 1 and a monster's
 * band at 2, below the icons and numbers. `DisplayCardTemplate` builds all but the picture and
 * band, which `DisplayCardVisual` slips in later. The setters rewrite only number fields that
 * exist, so they do nothing on a spell, and a duel card ignores its defence.
 */
#include "utils/card/CardFace.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/display/Quad.hpp"
#include "utils/card/CardAssetManager.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace utils {

using driftpeak::project::CardTemplate;
using driftpeak::project::CardTypes;
using mobile::Assets;
using platform::Make;

namespace {

constexpr double PICTURE_SIZE = 96;
constexpr platform::Point PICTURE_POSITION{15, 11};
// The height of the band that covers the lower edge of a monster's picture: the monster's points stand there.
constexpr double BAND_HEIGHT = 11;
constexpr platform::Color BAND_COLOR = 0x1F3766;

// Where a monster's numbers and their icons stand.
struct PointsLayout {
    platform::Point icon;
    double iconScale;
    double textX;
    double textWidth;
    double textSize;
};
constexpr double TEXT_Y = 93;
constexpr double TEXT_HEIGHT = 28;
constexpr PointsLayout ATTACK_ALONE{{14, 92}, 1, 46, 69, 22};
// Both numbers must share the card's width of 126 points: the attack's text ends at 32 + 33 = 65,
// the defence's at 86 + 34 = 120.
constexpr PointsLayout ATTACK_OF_TWO{{8, 96}, 0.75, 32, 33, 18};
constexpr PointsLayout DEFENSE_OF_TWO{{64, 97}, 0.8, 86, 34, 18};

// Returns only the text, since the number may change later while the icon stays.
std::shared_ptr<platform::TextField> AddNumber(platform::DisplayContainer& face, std::string_view icon,
                                               const PointsLayout& layout, std::int32_t number) {
    const auto image = face.AddChild(Assets().GetImage(icon));
    image->SetPosition(layout.icon.x, layout.icon.y);
    image->SetScale(layout.iconScale);
    return face.AddChild(TextFieldFromFormat({.x = layout.textX,
                                              .y = TEXT_Y,
                                              .width = layout.textWidth,
                                              .height = TEXT_HEIGHT,
                                              .size = layout.textSize,
                                              .horizontal = platform::HorizontalAlign::LEFT},
                                             std::to_string(number)));
}

}  // namespace

// Also null while there is no inventory manager.
std::shared_ptr<const CardTemplate> FindCardTemplate(std::int32_t cardTemplateId) {
    auto* const inventory = common::ManagerA::GetManager<driftpeak::project::InventoryManagerGame>();
    return inventory ? inventory->CacheLogic().FindTemplate<const CardTemplate>(cardTemplateId) : nullptr;
}

void CardFace::OnCreated() {
    DisplayContainer::OnCreated();
    DisplayCardTemplate(mCardTemplateId);
}

// False for a missing template too, which is why an unknown card gets the spell frame and no
// points.
bool CardFace::IsMonsterCard() const { return mTemplate && mTemplate->cardTypeId == CardTypes::MONSTER_TYPE; }

void CardFace::DisplayCardTemplate(std::int32_t cardTemplateId) {
    // The pointers must be reset along with the children. A band left in `mBand` would keep
    // `DisplayCardVisual` from making one for the next monster, and the setters would write to
    // discarded texts.
    DiscardChildren();
    mPicture.reset();
    mBand.reset();
    mAttack.reset();
    mDefense.reset();
    cardInstance.reset();
    mCardTemplateId = cardTemplateId;
    mTemplate = FindCardTemplate(cardTemplateId);
    AddChild(Assets().GetImage(IsMonsterCard() ? "common_duel_monster_card" : "common_duel_spell_card"));
    if (IsMonsterCard()) AddPoints();
}

void CardFace::AddPoints() {
    const bool isSmall = mKind == ECompactCard::SMALL_CARD;
    mAttack =
        AddNumber(*this, "common_smallsword_ico", isSmall ? ATTACK_OF_TWO : ATTACK_ALONE, mTemplate->atkStat);
    if (isSmall) mDefense = AddNumber(*this, "common_smallheart_ico", DEFENSE_OF_TWO, mTemplate->defStat);
}

// Can be called again for the same card: the picture is replaced and the band stays.
void CardFace::DisplayCardVisual() {
    if (mPicture) mPicture->Discard();
    mPicture = CardPictures().GetCardVisual(mCardTemplateId);
    // Place 1 is right above the frame. A band that is already there moves up to 2 and still
    // covers the picture.
    AddChildAt(mPicture, 1);
    mPicture->SetWidth(PICTURE_SIZE);
    mPicture->SetHeight(PICTURE_SIZE);
    mPicture->SetPosition(PICTURE_POSITION.x, PICTURE_POSITION.y);
    if (!IsMonsterCard() || mBand) return;
    mBand = Make<platform::Quad>(PICTURE_SIZE, BAND_HEIGHT, BAND_COLOR);
    AddChildAt(mBand, 2);
    // The band ends where the picture does: it starts at 11 + 96 - 11 = 96 and reaches down to
    // 107.
    mBand->SetPosition(PICTURE_POSITION.x, PICTURE_POSITION.y + PICTURE_SIZE - BAND_HEIGHT);
}

void CardFace::SetAttack(std::int32_t attack) {
    if (mAttack) mAttack->SetText(std::to_string(attack));
}

void CardFace::SetDefense(std::int32_t defense) {
    if (mDefense) mDefense->SetText(std::to_string(defense));
}

void CardFace::SetPointsOf(const driftpeak::project::Card& card) {
    // Points of another card are ignored, for instance when the face has changed its card in the
    // meantime.
    if (card.itemTemplateId != mCardTemplateId) return;
    SetAttack(card.atkStat);
    SetDefense(card.defStat);
}

}  // namespace utils
