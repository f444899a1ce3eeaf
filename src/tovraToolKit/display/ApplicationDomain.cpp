/*
 * Registers the atlases of loaded movies and makes clips from them by name. `Define` hands the
 * pictures to the texture store and notes the pivots and labels that the description gives.
 * `GetSymbol` later collects the frames of a clip from that store and adds the noted pivot, so a
 * movie has to be defined before its clips can be found.
 */
#include "tovraToolKit/display/ApplicationDomain.hpp"

#include <pugixml.hpp>

#include "platform/display/MovieClip.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace tovra {

using platform::MovieClip;

std::shared_ptr<MovieClip> ApplicationDomain::Define(const std::string& movie,
                                                     const platform::TexturePointer& page,
                                                     const pugi::xml_document& description) {
    mTextures->AddAtlas(movie, *page, description);
    std::vector<platform::TexturePointer> pictures = mTextures->GetAtlas(movie);
    // Returns before any clip is noted, so a description without pictures leaves pivots and labels
    // as they were.
    if (pictures.empty()) return nullptr;
    for (const pugi::xml_node clip : description.document_element().children("Clip")) {
        // A clip noted before under the same name is replaced, along with its labels. Attributes
        // that are missing read as 0 or as empty text.
        ClipInfo& info = mClips[clip.attribute("name").value()];
        info = {{clip.attribute("pivotX").as_double(), clip.attribute("pivotY").as_double()}, {}};
        for (const pugi::xml_node label : clip.children("Label"))
            info.labels.push_back({label.attribute("name").value(), label.attribute("frame").as_uint()});
    }
    return platform::Make<MovieClip>(std::move(pictures));
}

bool ApplicationDomain::HasDefinition(std::string_view clip) const {
    return !mTextures->FindFrames(clip).empty();
}

std::shared_ptr<MovieClip> ApplicationDomain::GetSymbol(std::string_view clip, bool isTouchable) const {
    constexpr const char* OWNER = "DefinitionManager::GetSymbol()";
    std::vector<platform::TexturePointer> frames = mTextures->FindFrames(clip);
    if (frames.empty()) {
        Log::Report(OWNER, std::string(clip) + " definition's not found in specified ApplicationDomain.",
                    Log::ERROR);
        // Comparing the name keeps a missing default symbol from asking for itself without end.
        if (clip != DEFAULT_SYMBOL && HasDefinition(DEFAULT_SYMBOL))
            return GetSymbol(DEFAULT_SYMBOL, isTouchable);
        Log::Report(OWNER, "DEFAULT_SYMBOL " + std::string(DEFAULT_SYMBOL) + " definition's not found.",
                    Log::ERROR);
        return nullptr;
    }
    auto symbol = platform::Make<MovieClip>(std::move(frames));
    symbol->SetTouchable(isTouchable);
    const auto info = mClips.find(clip);
    // Clips that the description doesn't mention keep the pivot they were made with.
    if (info != mClips.end()) symbol->SetPivot(info->second.pivot.x, info->second.pivot.y);
    return symbol;
}

std::vector<FrameLabel> ApplicationDomain::GetLabels(std::string_view clip) const {
    // An unknown clip and one without labels both give an empty list.
    const auto info = mClips.find(clip);
    return info == mClips.end() ? std::vector<FrameLabel>() : info->second.labels;
}

}  // namespace tovra
