#include "driftpeak/module/filter/FilterModule.hpp"

#include "driftpeak/module/filter/FilterView.hpp"

namespace driftpeak::screen {

void FilterModule::SetData(const project::ModuleData& data) {
    if (const auto* const given = std::any_cast<project::FilterModuleData>(&data)) mData = *given;
}

void FilterModule::InitQueue() {
    AddInitStep("Show that something is loading", [this] {
        HoldInit();
        DisplayLoading({this, &FilterModule::ReleaseInit});
    });
    GlintModule::InitQueue();
}

void FilterModule::CreateContent() {
    const auto view = AddChild(platform::Make<FilterView>(mData));
    HoldInitUntil(view->Background(), platform::DisplayEvent::COMPLETE);
    view->BtnDone().AddEventListener(platform::DisplayEvent::TRIGGERED, {this, [this] { CloseModule(); }});
}

}  // namespace driftpeak::screen
