/*
 * Builds images, clips, sliced images and buttons from the textures that its own store holds under
 * a name. The button methods all run through MakeButton, which sets up the label and the press
 * depth; the click sound is put on afterwards, by the public methods that want it. Enqueue only
 * registers a file: the store has to load its queue before pictures made here can show it.
 */
#include "mobile/asset/AssetSource.hpp"

#include "platform/Runtime.hpp"
#include "platform/display/Image.hpp"
#include "platform/files/FileSystem.hpp"
#include "utils/button/ButtonIcon.hpp"
#include "utils/button/ClickSound.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace mobile {

using platform::Make;

namespace {

constexpr double PRESSED_DEPTH = 4;  // by how much the pictures of pressed buttons lie lower

// The pressed look may be null, for a button that has no second picture. A format with a positive
// width gives the label a box of its own; otherwise PlaceLabel lays it out from the button.
std::shared_ptr<platform::Button> MakeButton(platform::DisplayPointer up, platform::DisplayPointer down,
                                             std::string text, const utils::GlintTextFormat& format) {
    auto button = Make<platform::Button>(std::move(up), std::move(text), std::move(down));
    platform::TextField& label = button->Label();
    utils::ApplyFormat(label, format);
    if (format.width > 0) {
        // Only the width decides, so a format that sets it must bring a fitting position and
        // height as well: these are taken over unchecked.
        label.SetPosition(format.x, format.y);
        label.SetWidth(format.width);
        label.SetHeight(format.height);
    } else {
        utils::PlaceLabel(*button);
    }
    button->SetDepth(PRESSED_DEPTH);
    return button;
}

std::shared_ptr<platform::Button> WithSound(std::shared_ptr<platform::Button> button) {
    utils::SetClickSound(*button, driftpeak::project::ESoundEffects::BUTTON_ROLL_OVER);
    return button;
}

}  // namespace

std::shared_ptr<platform::Image> AssetSource::GetImage(std::string_view name, std::size_t index) const {
    return Make<platform::Image>(mTextures->PickTexture(name, index));
}

std::shared_ptr<platform::MovieClip> AssetSource::GetMovieClip(std::string_view name) const {
    return Make<platform::MovieClip>(mTextures->PickFrames(name));
}

std::shared_ptr<platform::SlicedImage> AssetSource::GetScale9Image(
    const driftpeak::project::Scale9& definition, double width, double height) const {
    auto image =
        platform::SlicedImage::MakeNineSlice(mTextures->PickTexture(definition.textureId), definition.grid);
    // Each side is tested alone: 200 by 0 sets the width to 200 and leaves the height as it was
    // made.
    if (width > 0) image->SetWidth(width);
    if (height > 0) image->SetHeight(height);
    return image;
}

std::shared_ptr<platform::SlicedImage> AssetSource::GetScaleHorizontalImage(std::string_view name,
                                                                            double first,
                                                                            double second) const {
    return platform::SlicedImage::MakeHorizontal(mTextures->PickTexture(name), first, second);
}

std::shared_ptr<platform::SlicedImage> AssetSource::GetScaleVerticalImage(std::string_view name, double first,
                                                                          double second) const {
    return platform::SlicedImage::MakeVertical(mTextures->PickTexture(name), first, second);
}

std::shared_ptr<platform::Button> AssetSource::GetButton(const driftpeak::project::ButtonLook& look,
                                                         std::string text,
                                                         const utils::GlintTextFormat& format) const {
    // Both looks are sized from the same numbers, so that a given size holds while the button is
    // pressed, too.
    return WithSound(MakeButton(GetScale9Image(look.kind.up, look.width, look.height),
                                GetScale9Image(look.kind.down, look.width, look.height), std::move(text),
                                format));
}

std::shared_ptr<platform::Button> AssetSource::GetBaseButton(std::string_view name, std::string text,
                                                             const utils::GlintTextFormat& format) const {
    return WithSound(MakeBaseButton(name, std::move(text), format));
}

std::shared_ptr<platform::Button> AssetSource::GetSimpleDisableButton(
    std::string_view name, std::string text, const utils::GlintTextFormat& format) const {
    auto button = MakeBaseButton(name, std::move(text), format);
    button->SetDownWhenDisabled(true);
    return button;
}

std::shared_ptr<platform::Button> AssetSource::MakeBaseButton(std::string_view name, std::string text,
                                                              const utils::GlintTextFormat& format) const {
    // GetTextures counts what is really there, and with a single texture the pressed look stays
    // null instead of asking for an index 1 that does not exist. Names match by their beginning:
    // with tab and tab_big loaded, tab counts two and takes the second for its pressed look.
    const bool hasPressedLook = GetTextures(name).size() > 1;
    auto button =
        MakeButton(GetImage(name), hasPressedLook ? GetImage(name, 1) : nullptr, std::move(text), format);
    button->SetName(std::string(name));
    return button;
}

void AssetSource::Enqueue(const std::string& path) {
    using platform::Folder;
    // Looked up when the file is queued, not when it is loaded, so a download that arrives in
    // between is not noticed. Both folders use the same path.
    const bool isDownloaded = platform::Runtime::Current().files.Exists(Folder::STORAGE, path);
    mTextures->Enqueue(isDownloaded ? Folder::STORAGE : Folder::APPLICATION, path);
}

}  // namespace mobile
