// What is seen of an avatar as long as there are no better figures: a coloured shape with a face.
#pragma once

#include "driftpeak/core/avatar/Avatar.hpp"
#include "framework/iso/scene/Mesh.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace framework {

class AvatarControler : public Mesh {
public:
    // Chooses the shape by the avatar's template. The face comes later.
    void ChangeVisual(driftpeak::core::AvatarTemplates avatarTemplate);

private:
    void OnFaceLoaded(const tovra::Picture& face);
};

}  // namespace framework
