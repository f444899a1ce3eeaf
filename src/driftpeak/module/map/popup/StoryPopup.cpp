/*
 * Shows a chapter's name and the storyteller on the left, and the story so far as one long
 * scrolling text on the right. The parts of the story are joined into a single text field, which
 * is measured and then handed to a scroller. The panels are drawn first, the scroller over them,
 * and the shadows last, so that the text slides under the shadows.
 */
#include "driftpeak/module/map/popup/StoryPopup.hpp"

#include <boost/algorithm/string/join.hpp>

#include "driftpeak/module/map/popup/ListShadows.hpp"
#include "mobile/adaptativeui/ElementScroller.hpp"

namespace driftpeak::screen::map {

using mobile::Assets;
using platform::Make;
using project::EScale9Definition;
using project::ETextColor;

namespace {

constexpr double TOP = 92;
constexpr double HEIGHT = 424;
constexpr double CHAPTER_X = 24;
constexpr double CHAPTER_WIDTH = 230;
// 24 + 230 + 16 = 270, so the text panel follows the chapter panel with a gap of 16 and ends at
// 776. A change to the chapter panel's width moves it along.
constexpr double TEXT_X = CHAPTER_X + CHAPTER_WIDTH + 16;
constexpr double TEXT_WIDTH = 506;

}  // namespace

void StoryPopup::Draw() {
    const auto& data = GetData<StoryPopupData>();
    AddSmallBackground();
    UI().AddChild(Assets().GetImage("mappopup_storyico"))->SetPosition(-20, -20);
    AddTitle(Localize("Map_Story"));

    UI().AddChild(Assets().GetScale9Image(EScale9Definition::MAPPOPUP_BLUEBG, CHAPTER_WIDTH, HEIGHT))
        ->SetPosition(CHAPTER_X, TOP);
    AddText({.x = CHAPTER_X + 8, .y = TOP + 12, .width = CHAPTER_WIDTH - 16, .height = 40, .size = 30},
            data.chapter);
    AddText({.x = CHAPTER_X + 8,
             .y = TOP + 54,
             .width = CHAPTER_WIDTH - 16,
             .height = 70,
             .size = 28,
             .vertical = platform::VerticalAlign::TOP},
            data.chapterName);
    const auto teller = UI().AddChild(Assets().GetImage("mappopup_storyrovik"));
    // Fits the picture to the panel's width less 8 at each side, 214. The scale comes first
    // because the next line uses the resulting height to stand the picture 8 above the panel's
    // lower edge.
    teller->SetScale((CHAPTER_WIDTH - 16) / teller->Width());
    teller->SetPosition(CHAPTER_X + 8, TOP + HEIGHT - 8 - teller->Height());

    UI().AddChild(Assets().GetScale9Image(EScale9Definition::MAPPOPUP_STORYTEXTBG, TEXT_WIDTH, HEIGHT))
        ->SetPosition(TEXT_X, TOP);
    // The area inside the panel is 446 wide and starts at 292, so it ends at 738. The 38 left over
    // up to the panel's edge hold the scroll bar's thumb.
    DrawStories(TEXT_X + 22, TOP + 12, TEXT_WIDTH - 60, HEIGHT - 24);
    AddCloseButton();
}

void StoryPopup::DrawStories(double x, double y, double width, double height) {
    constexpr double LONGEST = 100000;
    // The thumb is a child of the popup and not of the scroller, so its range is given in the
    // popup's coordinates. Its own height is taken off the lower end: with `y` 104, a height of
    // 400 and a thumb of 60, it travels from 104 to 444.
    const auto thumb = UI().AddChild(Assets().GetImage("mappopup_scrollbarthumb"));
    thumb->SetPosition(x + width + 8, y);
    const auto scroller = UI().AddChild(Make<mobile::ElementScroller>(
        mobile::ElementLayout{.width = width, .height = height, .align = mobile::EElementAlign::TOP},
        mobile::ScrollBar{thumb, y, y + height - thumb->Height()}));
    scroller->SetPosition(x, y);
    scroller->AddHitZoneQuad();

    // The line of dashes stands only between parts, so a single part has none. The line break at
    // the start keeps the first line clear of the upper shadow.
    const std::string separator = "\n\n" + std::string(39, '-') + "\n\n";
    const std::string story = "\n" + boost::join(GetData<StoryPopupData>().stories, separator);
    const auto text = utils::TextFieldFromFormat({.width = width,
                                                  .height = LONGEST,
                                                  .size = 34,
                                                  .color = ETextColor::BROWN,
                                                  .font = project::EFonts::FUJI_WIDE_REGULAR,
                                                  .horizontal = platform::HorizontalAlign::LEFT,
                                                  .vertical = platform::VerticalAlign::TOP},
                                                 story);
    constexpr double SHADOW = 30;
    // The field starts out far taller than needed so that no text is cut off, and shrinks here to
    // what the text really takes. The extra 30 lets the last line scroll clear of the lower
    // shadow: text that ends at 970 gives a field of 1000.
    text->SetHeight(text->TextBounds().Bottom() + SHADOW);
    scroller->AddChild(text);
    AddListShadows(UI(), "mappopup_storytext", {x, y, width, height});
}

}  // namespace driftpeak::screen::map
