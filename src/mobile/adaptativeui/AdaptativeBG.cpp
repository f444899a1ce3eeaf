/*
 * Builds a backdrop from a fill, a picture and perhaps a strip. A picture passed in is added at
 * once, one known by name after loading. Both ways end in OnLoaded, which sets the flag before it
 * tells COMPLETE, so listeners already find IsLoaded true.
 */
#include "mobile/adaptativeui/AdaptativeBG.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/CenterOnScreen.hpp"
#include "platform/display/Image.hpp"
#include "platform/display/Quad.hpp"
#include "platform/display/Stage.hpp"
#include "platform/loop/MainLoop.hpp"
#include "utils/backgroundUtil/BackgroundLoadingUtil.hpp"

namespace mobile {

void AdaptativeBG::OnCreated() {
    DisplayContainer::OnCreated();
    platform::Runtime& runtime = platform::Runtime::Current();
    AddChild(platform::Make<platform::Quad>(runtime.stage.StageWidth(), runtime.stage.StageHeight(), mFill));
    if (mTopStrip) AddChild(Assets().GetScale9Image(*mTopStrip, runtime.stage.StageWidth()));
    if (mPicture) {
        AddPicture();
        // Put off although nothing has to be loaded, so that whoever created this object can still
        // add a listener.
        runtime.loop.CallLater(0, {this, &AdaptativeBG::OnLoaded});
        return;
    }
    utils::LoadBackground(mName, {this, [this](const platform::TexturePointer& texture) {
                                      if (texture) {
                                          mPicture = platform::Make<platform::Image>(texture);
                                          AddPicture();
                                      }
                                      OnLoaded();
                                  }});
}

void AdaptativeBG::AddPicture() {
    CenterOnScreen(*mPicture);
    // Index 1 is just above the fill, so a strip added earlier stays on top of the picture.
    AddChildAt(mPicture, 1);
}

void AdaptativeBG::OnLoaded() {
    mIsLoaded = true;
    DispatchEvent(platform::DisplayEvent(platform::DisplayEvent::COMPLETE));
}

}  // namespace mobile
