/*
 * Builds the covers of booster packs and starter decks as a picture with localized texts printed
 * on it. Both functions create a Cover, print labels on it and return its display, which outlives
 * the Cover through the shared pointer. The label constants hold one middle point for both sizes,
 * but a box and a text size for each, because small texts shrink less than the picture does.
 */
#include "utils/card/PackCovers.hpp"

#include <boost/algorithm/string/replace.hpp>

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "platform/base/Text.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace utils {

using driftpeak::project::ELocalizationName;
using driftpeak::project::Localize;
using platform::DisplayContainer;
using platform::Point;

namespace {

constexpr platform::Color SERIES_COLOR = 0xFFE2A4;

// A text on a cover. It is placed around a point of the large cover.
struct Label {
    // In units of the large cover; Print multiplies it by the scale.
    Point middle;
    Point largeBox;
    double largeSize;
    // Already in units of the small cover, so it isn't scaled again.
    Point smallBox;
    double smallSize;
};
constexpr Label PACK_NAME{{95, 228}, {175, 34}, 24, {90, 28}, 12};
constexpr Label PACK_SERIES{{95, 206}, {110, 24}, 17, {66, 19}, 10};
constexpr Label DECK_NAME{{100, 28}, {160, 30}, 20, {70, 15}, 12};
constexpr Label DECK_BOTTOM{{100, 245}, {108, 24}, 16, {48, 13}, 12};
// This label and the next have no small box or size, which leaves these at zero. They may be
// printed on large covers only, as GetStarterDeck does.
constexpr Label DECK_CARD_AMOUNT{{100, 68}, {85, 24}, 16};
constexpr Label DECK_CHAPTERS{{100, 201}, {110, 24}, 16};

class Cover {
public:
    // The scale is that of the small cover.
    Cover(const mobile::AssetSource& pictures, std::string_view texture, std::int32_t frame, bool isLarge,
          double smallScale)
        : mIsLarge(isLarge), mScale(isLarge ? 1 : smallScale) {
        // The picture is the first child, so that all printed texts lie over it.
        display->AddChild(pictures.GetImage(texture, static_cast<std::size_t>(frame)))->SetScale(mScale);
    }
    // Centres the label's box on its middle point. For PACK_NAME on a small pack, with scale 0.6,
    // the middle is 57 by 136.8 and the box 90 by 28, so the text field starts at 12 by 122.8. On
    // a large one it starts at 7.5 by 211.
    void Print(const Label& label, std::string text, platform::Color color = 0xFFFFFF) const {
        const Point box = mIsLarge ? label.largeBox : label.smallBox;
        display->AddChild(TextFieldFromFormat({.x = label.middle.x * mScale - box.x / 2,
                                               .y = label.middle.y * mScale - box.y / 2,
                                               .width = box.x,
                                               .height = box.y,
                                               .size = mIsLarge ? label.largeSize : label.smallSize,
                                               .color = color},
                                              std::move(text)));
    }

    const std::shared_ptr<DisplayContainer> display = platform::Make<DisplayContainer>();

private:
    const bool mIsLarge;
    const double mScale;
};

}  // namespace

std::shared_ptr<DisplayContainer> GetBoosterPack(const driftpeak::project::EBoosterPackInfo& pack,
                                                 bool isLarge, const mobile::AssetSource& pictures) {
    const Cover cover(pictures, "shop_booster_covers", pack.visualFrame, isLarge, 0.6);
    cover.Print(PACK_NAME, Localize(ELocalizationName::INVENTORY, pack.name));
    // The number of the series becomes part of the text's key: series 2 looks up
    // "shop_booster_serie2".
    const auto series = static_cast<std::int32_t>(pack.seriesId);
    cover.Print(PACK_SERIES, Localize(ELocalizationName::SHOP, "shop_booster_serie" + std::to_string(series)),
                SERIES_COLOR);
    return cover.display;
}

std::shared_ptr<DisplayContainer> GetStarterDeck(const driftpeak::project::EStarterPack& deck, bool isLarge) {
    const Cover cover(mobile::Assets(), "common_starterdeck_covers", deck.visualFrame, isLarge, 0.44);
    // Upper case is applied after the lookup, to the translated name and not to its key.
    cover.Print(DECK_NAME, platform::ToUpper(Localize(ELocalizationName::SHOP, deck.Name())));
    if (isLarge) {
        std::string amount = Localize(ELocalizationName::SHOP, "SHOP_STARTER_DECK_CARD_AMOUNT");
        boost::replace_all(amount, "[x]", std::to_string(deck.cardTemplateIds.size()));
        cover.Print(DECK_CARD_AMOUNT, amount);
        std::string chapters = Localize(ELocalizationName::SHOP, "SHOP_STARTER_DECK_CHAPTERS");
        // The range starts with the chapter after the last one needed and spans three: if 2
        // chapters must be completed, the text names 3 and 5.
        boost::replace_all(chapters, "[x]", std::to_string(deck.chapterCompletedToUnlock + 1));
        boost::replace_all(chapters, "[y]", std::to_string(deck.chapterCompletedToUnlock + 3));
        cover.Print(DECK_CHAPTERS, chapters);
    }
    cover.Print(DECK_BOTTOM, Localize(ELocalizationName::SHOP, "SHOP_STARTER_DECK_BOTTOM_LABEL"));
    return cover.display;
}

}  // namespace utils
