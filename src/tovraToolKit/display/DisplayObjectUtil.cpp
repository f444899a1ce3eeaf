#include "tovraToolKit/display/DisplayObjectUtil.hpp"

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/MovieClip.hpp"

namespace tovra::DisplayObjectUtil {

namespace {

template <class Function>
void ForEachClip(platform::DisplayObject& top, const Function& function) {
    if (auto* const clip = dynamic_cast<platform::MovieClip*>(&top)) function(*clip);
    if (const auto* const container = dynamic_cast<platform::DisplayContainer*>(&top))
        for (std::size_t i = 0; i < container->NumChildren(); ++i)
            ForEachClip(*container->GetChildAt(i), function);
}

}  // namespace

void StopAll(platform::DisplayObject& top) {
    ForEachClip(top, [](platform::MovieClip& clip) { clip.Pause(); });
}

void StopAnimRecursive(platform::DisplayObject& top, std::size_t frame) {
    ForEachClip(top, [frame](platform::MovieClip& clip) {
        clip.Pause();
        clip.SetCurrentFrame(frame);
    });
}

}  // namespace tovra::DisplayObjectUtil
