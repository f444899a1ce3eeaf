/*
 * Gives full-screen popups their background and top bar. The whole UI stays hidden until the
 * background reports that it is complete, and only then is the popup announced as opened.
 */
#include "driftpeak/popup/FullScreenPopup.hpp"

#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/display/TopBar.hpp"

namespace driftpeak::popup {

using platform::DisplayEvent;

void FullScreenPopup::AddFullBackground() {
    UI().SetVisible(false);
    const auto background =
        UI().AddChild(platform::Make<mobile::AdaptativeBG>("menubackground_bluebg", 0x10203A));
    // What a popup adds in the meantime is hidden along with the UI, so it appears together with
    // the background.
    background->AddEventListener(DisplayEvent::COMPLETE, {this, [this] {
                                                              UI().SetVisible(true);
                                                              TellOpened();
                                                          }});
}

void FullScreenPopup::AddBar(std::string title, bool hasWayBack, const platform::Callback<void()>& onLeave) {
    mobile::TopBarContent content{.title = std::move(title), .onClose = onLeave};
    // Both ways out run the same callback. Without a way back, the back fields keep their
    // defaults.
    if (hasWayBack) {
        content.back = project::Localize(project::ELocalizationName::SHOP, "shop_menu_back_btn");
        content.onBack = onLeave;
    }
    UI().AddChild(platform::Make<mobile::TopBar>(std::move(content)));
}

}  // namespace driftpeak::popup
