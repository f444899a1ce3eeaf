#include "driftpeak/popup/FullScreenPopup.hpp"

#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "utils/text/TextEdge.hpp"

namespace driftpeak::popup {

using platform::DisplayEvent;

void FullScreenPopup::AddFullBackground() {
    UI().SetVisible(false);
    const auto background =
        UI().AddChild(platform::Make<mobile::AdaptativeBG>("menubackground_bluebg", 0x10203A));
    background->AddEventListener(DisplayEvent::COMPLETE, {this, [this] { UI().SetVisible(true); }});
}

void FullScreenPopup::AddBar(std::string title, bool hasWayBack, const platform::Callback<void()>& onLeave) {
    const auto addButton = [&](std::string_view name) {
        const auto button = UI().AddChild(mobile::Assets().GetBaseButton(name));
        button->AddEventListener(DisplayEvent::TRIGGERED, {platform::UNOWNED, [onLeave] { onLeave(); }});
        button->SetPosition(MARGIN, MARGIN);
        return button;
    };
    if (hasWayBack) {
        const auto back = addButton("common_back_btn");
        const auto label = UI().AddChild(utils::TextFieldFromFormat(
            {.x = back->X() + back->Width() + MARGIN,
             .y = back->Y(),
             .width = 100,
             .height = back->Height(),
             .size = 32,
             .horizontal = platform::HorizontalAlign::LEFT},
            project::Localize(project::ELocalizationName::SHOP, "shop_menu_back_btn")));
        utils::AddEdge(*label);
        label->SetTouchable(true);
        mobile::OnTap(*label, onLeave);
    }
    const auto close = addButton("common_close_btn");
    close->SetX(StageWidth() - close->Width() - MARGIN);
    AddText({.x = 300, .y = MARGIN, .width = StageWidth() - 600, .height = 64, .size = 52}, std::move(title));
}

}  // namespace driftpeak::popup
