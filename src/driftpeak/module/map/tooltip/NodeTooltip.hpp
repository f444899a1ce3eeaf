// Tells of the node over which the mouse pointer rests, and follows the pointer. Fingers don't see it.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "mobile/asset/ExternalAssetManager.hpp"
#include "platform/input/Touch.hpp"
#include "platform/loop/MainLoop.hpp"

namespace driftpeak::screen::map {

struct NodeDescription {
    std::string name;
    std::string text;
    std::int32_t energyCost = 0;
    std::string stars;    // earned and possible ones, such as "2/3"; empty for a node without stars
    std::string picture;  // a file without its extension, with the place or who waits there; empty for none
    bool isCompleted = false;
};

class NodeTooltip : public platform::DisplayContainer {
public:
    // Gives the description of a touched object. Nothing if it is no node.
    using Describe = std::function<std::optional<NodeDescription>(const platform::DisplayObject& touched)>;
    explicit NodeTooltip(Describe describe) : mDescribe(std::move(describe)) {}

    void Dispose() override;

protected:
    void OnCreated() override;

private:
    void OnTouch(const platform::TouchEvent& event);
    void Prepare();  // loads the picture
    void Show(const NodeDescription& node);
    void Hide();
    void Place();

    const Describe mDescribe;
    std::weak_ptr<platform::DisplayObject> mTarget;  // what the pointer is over
    platform::Point mPointer;
    platform::MainLoop::DelayId mShowing = 0;
    std::shared_ptr<mobile::ExternalAssetManager> mPictures;
};

}  // namespace driftpeak::screen::map
