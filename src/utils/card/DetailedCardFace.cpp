/*
 * Builds a large card with all its texts from one of two tables of places and formats. The
 * constructor scales the text formats once, while points and sizes for pictures and icons are
 * multiplied by `mScale` where they are used. `DisplayCardTemplate` discards everything and adds
 * frame, icons, texts and points in that order, and the picture is slipped in above the frame when
 * it is there. Later changes of points or of the graveyard's count rewrite only the texts
 * concerned.
 */
#include "utils/card/DetailedCardFace.hpp"

#include <cmath>

#include "driftpeak/common/eventcentralizer/EventCentralizer.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/display/Quad.hpp"
#include "utils/card/CardStyle.hpp"
#include "utils/card/FriendshipDisplay.hpp"

namespace utils {

using driftpeak::project::CardTypes;
using driftpeak::project::EFonts;
using driftpeak::shared::EventCentralizer;
using driftpeak::shared::NecroEvent;
using mobile::Assets;
using platform::Make;
using platform::Point;
using enum platform::HorizontalAlign;

// All values are for a card at scale 1. `MakeLayout` scales only the members of type
// `GlintTextFormat`, so code that uses a point, `pictureSize` or one of the scales has to multiply
// by `mScale` itself.
struct DetailedCardLayout {
    std::string_view monsterBackground;
    std::string_view spellBackground;
    std::string_view levelIcon;
    std::string_view attackIcon;
    std::string_view defenseIcon;
    Point rarityPosition;
    Point levelPosition;
    Point continuousPosition;  // where spells that last have their sign, as monsters have their level
    Point elementPosition;
    Point attackPosition;
    Point defensePosition;
    Point friendshipPosition;
    EFriendshipLook friendshipLook;
    double friendshipScale;
    double elementScale;
    Point picturePosition;
    double pictureSize;
    GlintTextFormat name;
    GlintTextFormat type;
    GlintTextFormat level;
    GlintTextFormat effects;
    // Only its position and size are used. Font and colour remain those of `effects`.
    GlintTextFormat effectsWithFriendship;
    GlintTextFormat attack;
    GlintTextFormat defense;
};

namespace {

constexpr platform::Color TITLE_COLOR = 0xB4322B;
constexpr platform::Color NECRO_COLOR = 0xFF0000;
constexpr platform::Color SHADE_COLOR = 0xC900FF;
constexpr double SHADE_ALPHA = 0.4;
// Left free around the shade, before scaling.
constexpr double RIM = 7;
constexpr double MIN_FONT_SIZE = 12;
// Two effects fit on a card of half the size without smaller letters.
constexpr double SMALL_CARDS_LEADING = -1;
// The first series has frames 0 to 3 of the rarity icon, the second 4 to 7.
constexpr std::size_t ICONS_PER_SERIES = 4;

constexpr auto REGULAR = EFonts::FUJI_WIDE_REGULAR;

// Picture and points stand in a column on the left, the texts to the right of it from x = 132.
// Both boxes for effects end at the same height, 98 + 226 = 208 + 116 = 324, so a friendship bar
// takes its room from the top of the text.
constexpr DetailedCardLayout ZOOMED_LAYOUT{
    .monsterBackground = "common_monster_preview_card_background",
    .spellBackground = "common_spell_preview_card_background",
    .levelIcon = "common_level_ico",
    .attackIcon = "common_largesword_ico",
    .defenseIcon = "common_largeheart_ico",
    .rarityPosition = {424, 60},
    .levelPosition = {412, 6},
    .continuousPosition = {414, 8},
    .elementPosition = {12, 4},
    .attackPosition = {16, 182},
    .defensePosition = {18, 246},
    .friendshipPosition = {130, 94},
    .friendshipLook = EFriendshipLook::TALL,
    .friendshipScale = 0.94,
    .elementScale = 0.8,
    .picturePosition = {20, 64},
    .pictureSize = 96,
    .name = {.x = 72, .y = 9, .width = 330, .height = 42, .size = 28, .font = REGULAR, .horizontal = LEFT},
    .type = {.x = 132,
             .y = 62,
             .width = 280,
             .height = 30,
             .size = 22,
             .color = INK,
             .font = REGULAR,
             .horizontal = LEFT},
    .level = {.x = 412, .y = 10, .width = 36, .height = 42, .size = 30, .font = REGULAR, .horizontal = RIGHT},
    .effects = {.x = 132,
                .y = 98,
                .width = 322,
                .height = 226,
                .size = 22,
                .color = INK,
                .font = REGULAR,
                .horizontal = LEFT,
                .vertical = platform::VerticalAlign::TOP},
    .effectsWithFriendship = {.x = 132, .y = 208, .width = 322, .height = 116},
    .attack = {.x = 60, .y = 180, .width = 58, .height = 48, .size = 38, .font = REGULAR, .horizontal = LEFT},
    .defense =
        {.x = 60, .y = 242, .width = 58, .height = 48, .size = 38, .font = REGULAR, .horizontal = LEFT},
};

// For every kind but `ZOOMED`. The parts are stacked: name, picture from 66 to 378, type, effects.
// A monster's points lie over the picture's lower edge. With a friendship bar the effects start at
// 488 instead of 421, but still end at 553.
constexpr DetailedCardLayout FULL_LAYOUT{
    .monsterBackground = "common_cardtemplate_card_monster",
    .spellBackground = "common_cardtemplate_card_spell",
    .levelIcon = "common_fullcard_icon_level",
    .attackIcon = "common_fullcard_icon_power",
    .defenseIcon = "common_fullcard_icon_life",
    .rarityPosition = {316, 379},
    .levelPosition = {320, 0},
    .continuousPosition = {334, 14},
    .elementPosition = {8, 4},
    .attackPosition = {48, 320},
    .defensePosition = {204, 322},
    .friendshipPosition = {30, 426},
    .friendshipLook = EFriendshipLook::FLAT,
    .friendshipScale = 1,
    .elementScale = 1,
    .picturePosition = {44, 66},
    .pictureSize = 312,
    .name = {.x = 78, .y = 14, .width = 242, .height = 46, .size = 32, .font = REGULAR, .horizontal = LEFT},
    .type = {.x = 48,
             .y = 380,
             .width = 260,
             .height = 36,
             .size = 28,
             .color = 0xFFE2A4,
             .font = REGULAR,
             .horizontal = LEFT},
    .level = {.x = 330, .y = 16, .width = 40, .height = 44, .size = 30, .font = REGULAR, .horizontal = RIGHT},
    .effects = {.x = 24,
                .y = 421,
                .width = 360,
                .height = 132,
                .size = 22,
                .color = INK,
                .font = REGULAR,
                .horizontal = LEFT,
                .vertical = platform::VerticalAlign::TOP},
    .effectsWithFriendship = {.x = 24, .y = 488, .width = 360, .height = 65},
    .attack =
        {.x = 106, .y = 316, .width = 96, .height = 62, .size = 48, .font = REGULAR, .horizontal = LEFT},
    .defense =
        {.x = 260, .y = 316, .width = 96, .height = 62, .size = 48, .font = REGULAR, .horizontal = LEFT},
};

// Rounds to whole points and keeps letters at `MIN_FONT_SIZE` or above. At scale 0.5 an x of 9
// becomes floor(4.5 + 0.5) = 5, and a size of 22 becomes 11, which is raised to 12.
GlintTextFormat Scale(GlintTextFormat format, double scale) {
    for (double GlintTextFormat::*value :
         {&GlintTextFormat::x, &GlintTextFormat::y, &GlintTextFormat::width, &GlintTextFormat::height})
        format.*value = std::floor(format.*value * scale + 0.5);
    format.size = std::max(std::floor(format.size * scale + 0.5), MIN_FONT_SIZE);
    return format;
}

// Works on a copy, so the constant tables stay as they are for other cards.
DetailedCardLayout MakeLayout(EDetailedCard kind, double scale) {
    DetailedCardLayout layout = kind == EDetailedCard::ZOOMED ? ZOOMED_LAYOUT : FULL_LAYOUT;
    if (scale == 1) return layout;
    // A text format that is added to the layout must be listed here too, or it keeps its full size
    // on scaled cards.
    for (GlintTextFormat DetailedCardLayout::*format :
         {&DetailedCardLayout::name, &DetailedCardLayout::type, &DetailedCardLayout::level,
          &DetailedCardLayout::effects, &DetailedCardLayout::effectsWithFriendship,
          &DetailedCardLayout::attack, &DetailedCardLayout::defense})
        layout.*format = Scale(layout.*format, scale);
    return layout;
}

// The icon's frame. There are four for each series, from common to legend. Special series show those of the
// first.
std::size_t GetRarityIconFrame(const driftpeak::project::CardTemplate& card) {
    // Rarities count from 1 and frames from 0. Rarity 3 in the second series gives 2 + 1 * 4 = 6.
    // Rarity 0 is caught below, as subtracting 1 from an unsigned 0 would wrap around to a huge
    // frame.
    const auto rarity = static_cast<std::size_t>(card.cardRarityId);
    const std::size_t series = card.cardSerieId == driftpeak::project::CardSeries::SERIE_2 ? 1 : 0;
    return (rarity > 0 ? rarity - 1 : 0) + series * ICONS_PER_SERIES;
}

std::int32_t CountFriendsWhoPlay() {
    return static_cast<std::int32_t>(driftpeak::project::IFacebookManagerMobile::FindFriendsWhoPlay().size());
}

}  // namespace

DetailedCardFace::DetailedCardFace(std::int32_t cardTemplateId, EDetailedCard kind, double scale,
                                   const std::optional<AdditionalCardData>& duelData)
    : mKind(kind),
      mScale(scale),
      mDuelData(duelData),
      mLayout(std::make_unique<DetailedCardLayout>(MakeLayout(kind, scale))),
      mCardTemplateId(cardTemplateId) {}

// Deleting the layout needs the full type `DetailedCardLayout`, which is defined in this file, so
// the destructor has to be here as well.
DetailedCardFace::~DetailedCardFace() = default;

void DetailedCardFace::OnCreated() {
    DisplayContainer::OnCreated();
    DisplayCardTemplate(mCardTemplateId);
    // Only cards with duel data follow a graveyard. `OnNecroUpdate` reads `mDuelData` without a
    // check and relies on this condition.
    if (mDuelData)
        EventCentralizer::GetInstance().AddEventListener(NecroEvent::NECRO_UPDATE,
                                                         {this, &DetailedCardFace::OnNecroUpdate});
}

bool DetailedCardFace::IsMonsterCard() const {
    return mTemplate && mTemplate->cardTypeId == CardTypes::MONSTER_TYPE;
}

// Starts from nothing for each card. The number of copies isn't carried over: `SetCardQuantity`
// must be called again, and finds `mQuantityPanel` empty and makes a new one.
void DetailedCardFace::DisplayCardTemplate(std::int32_t cardTemplateId) {
    DiscardChildren();
    // The setters take null as "not shown", so no pointer may be left to a discarded child.
    mPicture = mBarBottom = nullptr;
    mAttack = mDefense = mEffectText = nullptr;
    mQuantityPanel = nullptr;
    mShade = nullptr;
    mCardTemplateId = cardTemplateId;
    mTemplate = FindCardTemplate(cardTemplateId);
    // The frame must come first: `DisplayPictureOf` puts the picture right above it, and
    // `SetCardQuantity` measures child 0. An unknown card shows the spell frame and nothing else.
    AddIcon(IsMonsterCard() ? mLayout->monsterBackground : mLayout->spellBackground, {});
    if (!mTemplate) return;
    AddIcons();
    AddTexts();
    if (IsMonsterCard()) AddPoints();
    // `mOwnPictures` is set only once `LoadCardVisual` has been called. A face that loads its own
    // picture thus goes on to do so for each new card, while for others the caller provides the
    // picture.
    if (mOwnPictures) LoadCardVisual();
}

// Takes position and scale as the layout has them and applies `mScale` to both: at scale 0.5 an
// icon at {48, 320} lands at {24, 160}.
std::shared_ptr<platform::Image> DetailedCardFace::AddIcon(std::string_view name, Point position,
                                                           std::size_t frame, double scale) {
    const auto icon = AddChild(Assets().GetImage(name, frame));
    icon->SetPosition(position.x * mScale, position.y * mScale);
    icon->SetScale(scale * mScale);
    return icon;
}

void DetailedCardFace::AddIcons() {
    AddIcon("common_rarity_all", mLayout->rarityPosition, GetRarityIconFrame(*mTemplate));
    // The frame is the element's id for monsters. Spells share frame 0.
    AddIcon("common_fullcard_icon_family", mLayout->elementPosition,
            IsMonsterCard() ? static_cast<std::size_t>(mTemplate->cardElementId) : 0, mLayout->elementScale);
    // Level and sign take the same corner, so a card has one of them at most. A spell with
    // `selfDestruct` has neither.
    if (IsMonsterCard())
        AddIcon(mLayout->levelIcon, mLayout->levelPosition);
    else if (!mTemplate->selfDestruct)
        AddIcon("common_continuous_ico", mLayout->continuousPosition);
}

void DetailedCardFace::AddTexts() {
    AddChild(TextFieldFromFormat(
        mLayout->name, driftpeak::project::Localize(driftpeak::project::ELocalizationName::INVENTORY,
                                                    mTemplate->resourceNameId)));
    AddChild(TextFieldFromFormat(mLayout->type, driftpeak::project::GetCardTypeText(*mTemplate)));
    if (IsMonsterCard()) AddChild(TextFieldFromFormat(mLayout->level, std::to_string(mTemplate->cardLevel)));
    mEffects = driftpeak::project::GetDisplayedEffects(*mTemplate);
    // Left empty at first, because `AddFriendship` may still move and shrink the field.
    // `UpdateEffectTexts` fills it when its size is final.
    mEffectText = AddChild(TextFieldFromFormat(mLayout->effects, ""));
    if (mScale < 1) mEffectText->ChangeFormat([](auto& format) { format.leading = SMALL_CARDS_LEADING; });
    AddFriendship();
    UpdateEffectTexts();
}

// Looks for the first effect that depends on friends, makes room above the effect text and puts
// the bar there. Further effects of this kind get no bar, since the method returns after the
// first.
void DetailedCardFace::AddFriendship() {
    for (const auto& cardEffect : mTemplate->effects) {
        const auto& effect = cardEffect->effect;
        if (!effect || !effect->friendEffect) continue;
        const GlintTextFormat& below = mLayout->effectsWithFriendship;
        // These values were scaled with the layout and must not be multiplied by `mScale` again,
        // unlike the bar's position further down.
        mEffectText->SetPosition(below.x, below.y);
        mEffectText->SetWidth(below.width);
        mEffectText->SetHeight(below.height);
        // In a duel the number of friends comes with the duel data. Elsewhere the player's own
        // friends who play are counted.
        const auto bar = AddChild(Make<FriendshipDisplay>(
            mLayout->friendshipLook, mDuelData ? mDuelData->friendAmount : CountFriendsWhoPlay(),
            effect->maxNbFriend,
            driftpeak::project::Localize(driftpeak::project::ELocalizationName::INVENTORY,
                                         effect->resourceNameId),
            platform::ToInt32(effect->friendMultiplierValue)));
        bar->SetPosition(mLayout->friendshipPosition.x * mScale, mLayout->friendshipPosition.y * mScale);
        bar->SetScale(mLayout->friendshipScale * mScale);
        return;
    }
}

void DetailedCardFace::AddPoints() {
    AddIcon(mLayout->attackIcon, mLayout->attackPosition);
    AddIcon(mLayout->defenseIcon, mLayout->defensePosition);
    mAttack = AddChild(TextFieldFromFormat(mLayout->attack, std::to_string(mTemplate->atkStat)));
    mDefense = AddChild(TextFieldFromFormat(mLayout->defense, std::to_string(mTemplate->defStat)));
}

// Writes the whole text anew from `mEffects` and the current count, then colours it. The cut keeps
// all up to the last character that isn't a line break: "Draw 2.\n\n" has that at 6, so 7
// characters remain. If there is none, `npos` + 1 wraps to 0 and the text is empty.
void DetailedCardFace::UpdateEffectTexts() {
    const auto text = driftpeak::project::JoinEffects(mEffects, mNecroCount, mScale == 1);
    // Blank lines at the end of the text would only make it smaller.
    mEffectText->SetText(text.text.substr(0, text.text.find_last_not_of('\n') + 1));
    // The ranges were counted in the uncut text. They still fit, as characters are taken only from
    // its end. Amounts are coloured after titles, so their colour wins where the two overlap.
    for (const auto& title : text.titles) mEffectText->SetRangeColor(title.begin, title.end, TITLE_COLOR);
    for (const auto& amount : text.necroAmounts)
        mEffectText->SetRangeColor(amount.begin, amount.end, NECRO_COLOR);
}

void DetailedCardFace::OnNecroUpdate(const NecroEvent& event) {
    // A card follows the graveyard of its owner's side: an opponent's card takes events with
    // `isAIPlayer` set, a card of the player those without.
    if (event.isAIPlayer == mDuelData->cardIsOwnedByOpponent) SetNecroCount(event.graveyardCount);
}

void DetailedCardFace::SetNecroCount(std::int32_t count) {
    // The count is kept even if there is no text yet, and the next `DisplayCardTemplate` uses it.
    mNecroCount = count;
    if (mEffectText) UpdateEffectTexts();
}

void DetailedCardFace::SetAttack(std::int32_t attack) {
    // Spells and unknown cards have no such field, and the call is then ignored.
    if (mAttack) mAttack->SetText(std::to_string(attack));
}

void DetailedCardFace::SetDefense(std::int32_t defense) {
    if (mDefense) mDefense->SetText(std::to_string(defense));
}

void DetailedCardFace::SetPointsOf(const driftpeak::project::Card& card) {
    // The points must belong to the card on show, otherwise a copy of another card would change
    // its numbers.
    if (card.itemTemplateId != mCardTemplateId) return;
    SetAttack(card.atkStat);
    SetDefense(card.defStat);
}

void DetailedCardFace::LoadCardVisual() {
    // This manager belongs to the face alone, unlike the shared `CardPictures()`. It must be in
    // the member before loading starts, because the handler reads it from there.
    mOwnPictures = Make<CardAssetManager>();
    // The span points to the member itself, which is enough: `LoadCards` copies the ids and
    // doesn't keep the span.
    mOwnPictures->LoadCards({&mCardTemplateId, 1}, {this, [this] { DisplayPictureOf(*mOwnPictures); }});
}

// Takes the picture from the given manager, where it should be loaded already. A second call
// replaces both picture and bar.
void DetailedCardFace::DisplayPictureOf(const CardAssetManager& pictures) {
    if (mPicture) mPicture->Discard();
    if (mBarBottom) mBarBottom->Discard();
    mBarBottom = nullptr;
    const double size = mLayout->pictureSize * mScale;
    const Point place{mLayout->picturePosition.x * mScale, mLayout->picturePosition.y * mScale};
    mPicture = pictures.GetCardVisual(mCardTemplateId);
    // Above the frame at 0, but below the icons, texts and points, which were added earlier and
    // move up by one.
    AddChildAt(mPicture, 1);
    mPicture->SetWidth(size);
    mPicture->SetHeight(size);
    mPicture->SetPosition(place.x, place.y);
    // Only the full layouts have the points on the picture and need the bar behind them. On zoomed
    // cards they stand below the picture.
    if (!IsMonsterCard() || mKind == EDetailedCard::ZOOMED) return;
    mBarBottom = Assets().GetImage("common_card_template_bar_bottom");
    AddChildAt(mBarBottom, 2);
    // The scale must be set before the position, which depends on the bar's resulting height: its
    // lower edge is to meet the picture's.
    mBarBottom->SetScale(size / mBarBottom->Width());
    mBarBottom->SetPosition(place.x, place.y + size - mBarBottom->Height());
}

// Can be called whenever the number changes. The shade is made anew each time, while the panel is
// kept and only gets the new number.
void DetailedCardFace::SetCardQuantity(std::int32_t quantity) {
    constexpr double PANEL_SCALE = 100.0 / 60;
    const bool isCrafting = mKind == EDetailedCard::CRAFTING;
    if (mShade) mShade->Discard();
    mShade = nullptr;
    // Only a card for crafting of which the player has no copy is shaded.
    if (isCrafting && quantity <= 0) {
        const auto background = GetChildAt(0);
        // The shade lies within the rim, as its corners would stick out of the card's round ones.
        const double rim = RIM * mScale;
        // At scale 1 the shade is 14 points narrower and lower than the frame and starts at {7,
        // 7}. At 0.5 it is 7 points less and starts at {3.5, 3.5}.
        mShade = AddChild(
            Make<platform::Quad>(background->Width() - 2 * rim, background->Height() - 2 * rim, SHADE_COLOR));
        mShade->SetPosition(rim, rim);
        mShade->SetAlpha(SHADE_ALPHA);
        // The shade covers nearly the whole card and would otherwise catch the touches meant for
        // it.
        mShade->SetTouchable(false);
    }
    if (!mQuantityPanel) {
        mQuantityPanel = Make<QuantityPanel>(isCrafting ? EQuantityPanel::CRAFTING : EQuantityPanel::OWNED);
        const Point place =
            isCrafting ? QuantityPanel::DIST_FROM_CRAFTED_CARD : QuantityPanel::DIST_FROM_FULL_CARD_ZOOMED;
        mQuantityPanel->SetPosition(place.x * mScale, place.y * mScale);
        mQuantityPanel->SetScale(PANEL_SCALE * mScale);
    }
    // Done on every call, also for a panel that is already there, so that it comes after a new
    // shade and isn't covered by it.
    AddChild(mQuantityPanel);
    mQuantityPanel->SetQuantity(quantity);
}

}  // namespace utils
