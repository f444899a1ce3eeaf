#include "framework/world/avatar/AvatarControler.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "platform/display/Image.hpp"
#include "platform/display/Quad.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace framework {

using driftpeak::core::AvatarTemplates;

namespace {

// The size of the figure, which stands on the avatar's place.
constexpr double WIDTH = 50;
constexpr double HEIGHT = 75;
constexpr platform::Color PALE_YELLOW = 0xFFFF80;
constexpr double LEVELS = 6;  // the avatar's height in levels, which decides what is drawn in front of it
constexpr AvatarTemplates NO_TEMPLATE{-1};
constexpr const char* FACE = "config/avatar_img/avatar_face.png";

}  // namespace

void AvatarControler::ChangeVisual(AvatarTemplates avatarTemplate) {
    if (avatarTemplate == NO_TEMPLATE) return;
    SetScreenBounds({-WIDTH / 2, -HEIGHT, WIDTH, HEIGHT});
    SetSize3D({0, 0, LEVELS});
    if (avatarTemplate != AvatarTemplates::GENERIC)
        return tovra::Log::Report(
            "AvatarControler::Init",
            "unrecognized mTemplateId: " + std::to_string(static_cast<std::int32_t>(avatarTemplate)));
    common::ManagerA::LoaderManager->LoadImage(FACE, {this, &AvatarControler::OnFaceLoaded});
}

void AvatarControler::OnFaceLoaded(const tovra::Picture& picture) {
    DiscardChildren();
    AddChild(platform::Make<platform::Quad>(WIDTH, HEIGHT, PALE_YELLOW))->SetPosition(-WIDTH / 2, -HEIGHT);
    // If the face can't be had, it stays blank.
    const platform::DisplayPointer face =
        picture ? platform::DisplayPointer(platform::Make<platform::Image>(picture))
                : platform::Make<platform::Quad>(WIDTH, WIDTH, platform::WHITE);
    AddChild(face);
    face->SetScale(WIDTH / face->Width());
    face->SetPosition(-face->Width() / 2, -HEIGHT - face->Height() / 2);
    SetScreenBounds({-WIDTH / 2, face->Y(), WIDTH, -face->Y()});
}

}  // namespace framework
