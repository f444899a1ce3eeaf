// The clips that loaded movies define, found by their names.
//
// The movie "gate.qmv" is an atlas: the picture "gate.png" with its description "gate.xml", as told in
// `TextureStore.hpp`. The frames of a clip are the textures named like it, with nothing but digits behind.
// The description may say more of a clip:
//
//     <Clip name="gate" pivotX="48" pivotY="90"><Label name="open" frame="12"/></Clip>
//
// The pivot is the clip's own point, in points of the stage, that lies where the clip is placed: the foot of
// a tree, for one. Frames count from 0.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "platform/display/TextureStore.hpp"
#include "tovraToolKit/event/MovieClipEvent.hpp"

namespace platform {
class MovieClip;
}

namespace tovra {

class ApplicationDomain : public platform::Object {
public:
    // What `GetSymbol` gives in place of a missing clip, if the domain has it.
    static constexpr std::string_view DEFAULT_SYMBOL = "DefaultSymbol";

    // Takes the clips of a movie. Gives what the movie shows by itself, all its pictures one after the other,
    // or null if the description is none of an atlas.
    std::shared_ptr<platform::MovieClip> Define(const std::string& movie,
                                                const platform::TexturePointer& page,
                                                const pugi::xml_document& description);

    bool HasDefinition(std::string_view clip) const;
    // A new clip, which stands on its first frame. Null, with a line in the log, if there is none.
    std::shared_ptr<platform::MovieClip> GetSymbol(std::string_view clip, bool isTouchable = true) const;
    // The labelled frames of a clip, which `MovieClipMonitor` watches for.
    std::vector<FrameLabel> GetLabels(std::string_view clip) const;

private:
    struct ClipInfo {
        platform::Point pivot;
        std::vector<FrameLabel> labels;
    };

    const std::shared_ptr<platform::TextureStore> mTextures = platform::Make<platform::TextureStore>();
    std::map<std::string, ClipInfo, std::less<>> mClips;  // only those of which the description says more
};

}  // namespace tovra
