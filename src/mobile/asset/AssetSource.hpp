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

class AssetSource : public platform::Object {
public:
    // Only one of exactly this name; null for none.
    platform::TexturePointer GetTexture(std::string_view name) const { return mTextures->GetTexture(name); }
    std::vector<platform::TexturePointer> GetTextures(std::string_view prefix) const {
        return mTextures->GetTextures(prefix);
    }

    // For clips of a class of their own.
    std::vector<platform::TexturePointer> GetFrames(std::string_view clip) const {
        return mTextures->PickFrames(clip);
    }

    std::shared_ptr<platform::Image> GetImage(std::string_view name, std::size_t index = 0) const;
    std::shared_ptr<platform::MovieClip> GetMovieClip(std::string_view name) const;
    // As large as its texture without a size.
    std::shared_ptr<platform::SlicedImage> GetScale9Image(const driftpeak::project::Scale9& definition,
                                                          double width = 0, double height = 0) const;
    // The regions are the sizes of the first border and of the middle.
    std::shared_ptr<platform::SlicedImage> GetScaleHorizontalImage(std::string_view name, double first,
                                                                   double second) const;
    std::shared_ptr<platform::SlicedImage> GetScaleVerticalImage(std::string_view name, double first,
                                                                 double second) const;

    // The text fills the button, or the part of it that the format names.
    std::shared_ptr<platform::Button> GetButton(const driftpeak::project::ButtonLook& look,
                                                std::string text = {},
                                                const utils::GlintTextFormat& format = {}) const;
    // As large as its picture. Pressed, it shows the second one of the name, or shrinks.
    std::shared_ptr<platform::Button> GetBaseButton(std::string_view name, std::string text = {},
                                                    const utils::GlintTextFormat& format = {}) const;

protected:
    // Downloaded content goes before what the game came with.
    void Enqueue(const std::string& path);
    platform::TextureStore& Textures() const { return *mTextures; }

private:
    const std::shared_ptr<platform::TextureStore> mTextures = platform::Make<platform::TextureStore>();
};

}  // namespace mobile
