/*
 * Puts itself on the stage, makes one full-size element for each row of the layer list, in the
 * order of the rows, and notes where the stage is touched.
 */
#include "mobile/adaptativeui/LayerElementManager.hpp"

#include "platform/display/Stage.hpp"

namespace mobile {

using driftpeak::project::EElementLayerList;

void LayerElementManager::OnCreated() {
    DisplayContainer::OnCreated();
    SetName("LayerElementManager");
    platform::Stage& stage = platform::Runtime::Current().stage;
    stage.AddChild(std::static_pointer_cast<LayerElementManager>(shared_from_this()));
    for (const auto& row : common::GetList<EElementLayerList>()) {
        mLayers.push_back(
            AddChild(platform::Make<Element>(ElementLayout{.percentWidth = 100, .percentHeight = 100})));
        mLayers.back()->SetName(std::string(row.enumName));
    }
    stage.AddEventListener(platform::TouchEvent::TOUCH, {this, [this](platform::TouchEvent& event) {
                                                             mMousePosition = event.GetTouch().StagePoint();
                                                         }});
}

Element& LayerElementManager::GetLayer(EElementLayerList layer) {
    // The enum value is the index, so the values must run from 0 in the order of the rows; a value
    // beyond the last layer throws.
    return *GetInstance().mLayers.at(static_cast<std::size_t>(layer));
}

// The layers take 100 percent of this, so a size measured from the layers themselves would run in
// a circle.
double LayerElementManager::Width() const { return platform::Runtime::Current().stage.StageWidth(); }
double LayerElementManager::Height() const { return platform::Runtime::Current().stage.StageHeight(); }

}  // namespace mobile
