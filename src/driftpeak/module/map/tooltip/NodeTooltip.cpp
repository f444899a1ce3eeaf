/*
 * Shows a description beside the mouse pointer once it has stayed on a node for a while. A touch
 * listener on the stage follows the pointer: a new target starts a delay, then the node is
 * described, its picture loaded if it has one, and the content built and placed. Each change of
 * target and each touch other than hovering goes through Hide, which stops whatever stage this has
 * reached. The content is built anew each time, so Show relies on Hide having emptied the
 * container.
 */
#include "driftpeak/module/map/tooltip/NodeTooltip.hpp"

#include <algorithm>

#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "utils/text/FontWrapper.hpp"

namespace driftpeak::screen::map {

using mobile::Assets;
using platform::Runtime;
using platform::TouchEvent;
using platform::TouchPhase;

namespace {

// Counted from when the pointer comes upon the object. Moving about within it doesn't start the
// delay again.
constexpr double SHOW_DELAY = 500;
constexpr platform::Point OFFSET = {10, -5};  // from the pointer to the tooltip's lower left corner
// How far the tooltip stands below the pointer if there is no room above.
constexpr double POINTER_HEIGHT = 30;

// With a picture the tooltip is 16 + 124 + 16 + 302 + 16 = 474 wide, and without one 334.
constexpr double TEXT_WIDTH = 302;
constexpr double PICTURE = 124;
constexpr double FRAME = 3;  // the rim around the picture
constexpr double MARGIN = 16;
constexpr double LINE = 34;
constexpr double FIGURE_WIDTH = 100;

}  // namespace

// The tooltip puts itself on the drag layer, which needs a shared pointer to itself, so this can't
// be done in the constructor. It must not be touchable: otherwise it could become the pointer's
// target itself and hide the node it tells of.
void NodeTooltip::OnCreated() {
    DisplayContainer::OnCreated();
    SetTouchable(false);
    SetVisible(false);
    mobile::LayerElementManager::GetLayer(project::EElementLayerList::DRAG)
        .AddChild(std::static_pointer_cast<NodeTooltip>(shared_from_this()));
    Runtime::Current().stage.AddEventListener(TouchEvent::TOUCH, {this, &NodeTooltip::OnTouch});
}

void NodeTooltip::OnTouch(const TouchEvent& event) {
    if (event.TouchedPhase() != TouchPhase::HOVER) return Hide();
    mPointer = event.GetTouch().StagePoint();
    const auto target = event.GetTouch().Target();
    // Still the same object, so a waiting delay or a running load goes on, and only the position
    // is updated. That also does no harm while the tooltip is invisible.
    if (target == mTarget.lock()) return Place();
    Hide();
    // The target is kept even if it turns out to be no node, so that it isn't described again at
    // each move. Hide has cleared the old one, so the order matters.
    mTarget = target;
    if (target) mShowing = Runtime::Current().loop.CallLater(SHOW_DELAY, {this, &NodeTooltip::Prepare});
}

// The object may have gone during the delay, as it is held only weakly. Then, or if it is no node,
// nothing is shown.
void NodeTooltip::Prepare() {
    const auto target = mTarget.lock();
    const auto node = target ? mDescribe(*target) : std::nullopt;
    if (!node) return;
    if (node->picture.empty()) return Show(*node);
    mPictures = platform::Make<mobile::ExternalAssetManager>();
    // The description is copied into the callback, since the local one ends with this method while
    // the load may still be running. The callback's owner is the loader, which Hide lets go, and
    // not the tooltip.
    mPictures->LoadList({node->picture}, {mPictures.get(), [this, node = *node] { Show(node); }});
}

void NodeTooltip::Show(const NodeDescription& node) {
    const double left = node.picture.empty() ? MARGIN : 2 * MARGIN + PICTURE;
    // Added first so that it lies beneath the rest. Its height is only provisional, as the true
    // one is known after everything has been laid out.
    const auto background = AddChild(Assets().GetScale9Image(project::EScale9Definition::MAPPOPUP_BLUEBG,
                                                             left + TEXT_WIDTH + MARGIN, LINE));
    double y = MARGIN;
    // Sets the text in a field of ample height, trims the field to the text, and moves `y` down by
    // that height and a gap of 8.
    const auto addText = [&](const std::string& text, double size) {
        const auto field = AddChild(utils::TextFieldFromFormat({.x = left,
                                                                .y = y,
                                                                .width = TEXT_WIDTH,
                                                                .height = 8 * LINE,
                                                                .size = size,
                                                                .vertical = platform::VerticalAlign::TOP},
                                                               ""));
        utils::SetMarkedText(*field, text);
        field->SetHeight(field->TextBounds().Bottom());
        y += field->Height() + MARGIN / 2;
    };
    double x = left;
    // Moves only `x`, so that energy and stars share a row. `y` is moved once for both, by 34 + 8
    // = 42, after they are drawn.
    const auto addFigure = [&](const char* icon, const std::string& figure) {
        const auto image = AddChild(Assets().GetImage(icon));
        image->SetWidth(LINE);
        image->SetHeight(LINE);
        image->SetPosition(x, y);
        AddChild(utils::TextFieldFromFormat({.x = x + LINE + 6,
                                             .y = y,
                                             .width = FIGURE_WIDTH - LINE,
                                             .height = LINE,
                                             .size = 26,
                                             .horizontal = platform::HorizontalAlign::LEFT},
                                            figure));
        x += FIGURE_WIDTH;
    };
    if (!node.name.empty()) addText(node.name, 30);
    if (!node.text.empty()) addText(node.text, 24);
    if (node.energyCost > 0) addFigure("mappopup_energyico", std::to_string(node.energyCost));
    if (!node.stars.empty()) addFigure("mappopup_star", node.stars);
    if (node.energyCost > 0 || !node.stars.empty()) y += LINE + MARGIN / 2;
    if (!node.picture.empty()) {
        AddChild(Assets().GetScale9Image(project::EScale9Definition::MAPPOPUP_PREVIEWCONTAINER,
                                         PICTURE + 2 * FRAME, PICTURE + 2 * FRAME))
            ->SetPosition(MARGIN - FRAME, MARGIN - FRAME);
        const auto picture = AddChild(mPictures->GetImage(node.picture));
        picture->SetWidth(PICTURE);
        picture->SetHeight(PICTURE);
        picture->SetPosition(MARGIN, MARGIN);
        // Short texts mustn't leave the background shorter than the picture. The least `y` is 124
        // + 24 = 148, and the 8 added at the end makes 156, which is the picture with 16 above and
        // below.
        y = std::max(y, PICTURE + 1.5 * MARGIN);
    }
    if (node.isCompleted) {
        const auto sign = AddChild(Assets().GetImage("popup_checkmark_icon"));
        // Beside a picture, `left` - 16 is its right edge, so the sign covers its lower right
        // corner and a fifth of it hangs over each edge.
        sign->SetPosition(left - MARGIN - sign->Width() * .8, MARGIN + PICTURE - sign->Height() * .8);
    }
    background->SetHeight(y + MARGIN / 2);
    SetVisible(true);
    // Comes last because the place depends on the finished width and height.
    Place();
}

// A tooltip 156 high with the pointer at 300 gets its top at 300 - 5 - 156 = 139. With the pointer
// at 100 that would be -61, so it goes below, to 130. Sideways it is held within the stage, and
// the inner `max` keeps the upper limit from falling below 0, which `std::clamp` requires when the
// tooltip is wider than the stage.
void NodeTooltip::Place() {
    const platform::Stage& stage = Runtime::Current().stage;
    const double above = mPointer.y + OFFSET.y - Height();
    SetPosition(std::clamp(mPointer.x + OFFSET.x, 0.0, std::max(stage.StageWidth() - Width(), 0.0)),
                above >= 0 ? above : mPointer.y + POINTER_HEIGHT);
}

// Also runs when nothing is shown, as on each new target, so each step must bear being repeated.
void NodeTooltip::Hide() {
    Runtime::Current().loop.CancelCall(mShowing);
    mTarget.reset();
    mPictures.reset();
    SetVisible(false);
    DiscardChildren();
}

// The waiting call and the stage's listener both lead back to this object, so they are taken away
// before the base class disposes of it.
void NodeTooltip::Dispose() {
    Hide();
    Runtime::Current().stage.RemoveEventListener(TouchEvent::TOUCH, {this, &NodeTooltip::OnTouch});
    DisplayContainer::Dispose();
}

}  // namespace driftpeak::screen::map
