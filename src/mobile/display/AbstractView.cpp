#include "mobile/display/AbstractView.hpp"

#include "platform/Runtime.hpp"
#include "platform/base/CallSafely.hpp"
#include "platform/display/Stage.hpp"

namespace mobile {

AbstractView::AbstractView(std::string_view stringSection)
    : Element({.width = platform::Runtime::Current().stage.StageWidth(),
               .height = platform::Runtime::Current().stage.StageHeight()}),
      mStringSection(stringSection) {}

void AbstractView::OnCreated() {
    Element::OnCreated();
    if (LoadExternalAssets({this, &AbstractView::OnExternalAssetsLoaded})) return;
    mIsLoaded = true;
    CreateContent();
}

void AbstractView::OnExternalAssetsLoaded() {
    // If the content can't be made, the view is told to be loaded all the same, as the screen waits for that.
    platform::CallSafely("AbstractView", [this] { CreateContent(); });
    mIsLoaded = true;
    DispatchEvent(platform::DisplayEvent(platform::DisplayEvent::COMPLETE));
}

void AbstractView::Dispose() {
    DropExternalAssets();
    Element::Dispose();
}

}  // namespace mobile
