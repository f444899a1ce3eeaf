// Makes what screens are built of from loaded pictures, by their names.
//
// A name also means all that begin with it, in order: the frames of a clip, or a button's two looks. What is
// missing shows as a chequered square, and in the log.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "driftpeak/project/ui/ECommonButton.hpp"
#include "platform/display/Button.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/display/SlicedImage.hpp"
#include "platform/display/TextureStore.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace mobile {

class AssetSource : public platform::EventDispatcher {
public:
    // The texture of exactly this name. Null if there is none.
    platform::TexturePointer GetTexture(std::string_view name) const { return mTextures->GetTexture(name); }
    std::vector<platform::TexturePointer> GetTextures(std::string_view prefix) const {
        return mTextures->GetTextures(prefix);
    }

    // The frames of a clip, for classes that derive from `MovieClip`.
    std::vector<platform::TexturePointer> GetFrames(std::string_view clip) const {
        return mTextures->PickFrames(clip);
    }

    std::shared_ptr<platform::Image> GetImage(std::string_view name, std::size_t index = 0) const;
    std::shared_ptr<platform::MovieClip> GetMovieClip(std::string_view name) const;
    // If no size is given, the picture is as large as its texture.
    std::shared_ptr<platform::SlicedImage> GetScale9Image(const driftpeak::project::Scale9& definition,
                                                          double width = 0, double height = 0) const;
    // The regions are the sizes of the picture's first border and of its middle.
    std::shared_ptr<platform::SlicedImage> GetScaleHorizontalImage(std::string_view name, double first,
                                                                   double second) const;
    std::shared_ptr<platform::SlicedImage> GetScaleVerticalImage(std::string_view name, double first,
                                                                 double second) const;

    // The text fills the button, or the part of it that the format names.
    std::shared_ptr<platform::Button> GetButton(const driftpeak::project::ButtonLook& look,
                                                std::string text = {},
                                                const utils::GlintTextFormat& format = {}) const;
    // A button as large as its picture. If the name has a second picture, that is the pressed look. Otherwise
    // a pressed button shrinks.
    std::shared_ptr<platform::Button> GetBaseButton(std::string_view name, std::string text = {},
                                                    const utils::GlintTextFormat& format = {}) const;

    // A button for tabs: it makes no sound, and looks pressed while it is disabled. See
    // `Button::SetLockInUp`.
    std::shared_ptr<platform::Button> GetSimpleDisableButton(std::string_view name, std::string text = {},
                                                             const utils::GlintTextFormat& format = {}) const;

protected:
    // Adds a file to those that are loaded next. A downloaded file goes before the one that came with the
    // game.
    void Enqueue(const std::string& path);
    platform::TextureStore& Textures() const { return *mTextures; }

private:
    std::shared_ptr<platform::Button> MakeBaseButton(std::string_view name, std::string text,
                                                     const utils::GlintTextFormat& format) const;

    const std::shared_ptr<platform::TextureStore> mTextures = platform::Make<platform::TextureStore>();
};

}  // namespace mobile
