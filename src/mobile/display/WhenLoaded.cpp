#include "mobile/display/WhenLoaded.hpp"

#include "mobile/display/ILoading.hpp"

namespace mobile {

namespace {

// The first object that is still loading, the parent itself included; null if there is none.
platform::DisplayObject* FindLoading(platform::DisplayObject& object) {
    const auto* const loading = dynamic_cast<const ILoading*>(&object);
    if (loading && !loading->IsLoaded()) return &object;
    const auto* const container = dynamic_cast<const platform::DisplayContainer*>(&object);
    for (std::size_t i = 0; container && i < container->NumChildren(); ++i)
        if (auto* const found = FindLoading(*container->GetChildAt(i))) return found;
    return nullptr;
}

}  // namespace

void WhenLoaded(platform::DisplayContainer& parent, platform::Callback<void()> onLoaded) {
    auto* const loading = FindLoading(parent);
    if (!loading) return onLoaded();
    loading->AwaitEvent(
        {platform::DisplayEvent::COMPLETE},
        {&parent, [&parent, onLoaded = std::move(onLoaded)] { WhenLoaded(parent, onLoaded); }});
}

}  // namespace mobile
