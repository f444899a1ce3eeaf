// The root of all that the game shows: thirteen layers, each as large as the stage.
//
//     LayerElementManager::GetLayer(EElementLayerList::HUD).AddChild(panel);
#pragma once

#include <vector>

#include "driftpeak/project/screen/EElementLayerList.hpp"
#include "mobile/adaptativeui/Element.hpp"
#include "mobile/util/OneInstance.hpp"

namespace mobile {

class LayerElementManager : public platform::DisplayContainer, public OneInstance<LayerElementManager> {
public:
    static Element& GetLayer(driftpeak::project::EElementLayerList layer);
    // Where the stage was last touched, for what moves under the finger.
    static platform::Point MousePosition() { return GetInstance().mMousePosition; }

    // The size of the stage, whatever the layers hold.
    double Width() const override;
    double Height() const override;

protected:
    void OnCreated() override;

private:
    std::vector<std::shared_ptr<Element>> mLayers;
    platform::Point mMousePosition;
};

}  // namespace mobile
