// What is seen of an avatar as long as there are no better figures: a coloured shape with a face.
#pragma once

#include "driftpeak/core/avatar/Avatar.hpp"
#include "framework/iso/scene/Mesh.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace framework {

class AvatarControler : public Mesh {
public:
    // Shows the figure for an avatar's template. Its face is loaded, and comes later. An avatar without a
    // template has no figure, and takes no room.
    void ChangeVisual(driftpeak::core::AvatarTemplates avatarTemplate);
    bool Covers(platform::Point point) const override {
        return NumChildren() > 0 && ScreenBounds().Contains(point);
    }

private:
    void OnFaceLoaded(const tovra::Picture& face);
};

}  // namespace framework
