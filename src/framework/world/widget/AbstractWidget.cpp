/*
 * Loads a widget's movie, reports the end of loading to the WidgetManager, and shows or hides
 * mWidgetUI. Init comes first: until OnResourceLoaded has run, Activate only logs an error.
 */
#include "framework/world/widget/AbstractWidget.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "framework/world/widget/WidgetManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace framework {

using tovra::Log;

void AbstractWidget::Init() {
    Log::Report("AbstractWidget.Init", mNameResource);
    // The widget may be removed meanwhile. It tells its end all the same, as the next one waits for that.
    const auto onLoaded = [self = std::static_pointer_cast<AbstractWidget>(shared_from_this())](
                              const tovra::Movie& movie) { self->OnResourceLoaded(movie); };
    common::ManagerA::LoaderManager->LoadQmv(mNameResource, {&WidgetManager::GetInstance(), onLoaded});
}

void AbstractWidget::OnResourceLoaded(const tovra::Movie& movie) {
    mResource = movie;
    // Must be set before ResourceInitDone, which may start the first widget whose IsInit is false:
    // that could be this one again. It is set for a null movie too, so a failed load doesn't hold
    // up the rest.
    mIsInit = true;
    WidgetManager::GetInstance().ResourceInitDone(std::static_pointer_cast<IWidget>(shared_from_this()));
}

void AbstractWidget::Activate() {
    constexpr const char* OWNER = "AbstractWidget.Activate";
    if (!mIsInit)
        return Log::Report(
            OWNER, "Trying to activate " + mNameResource + " while resources are not loaded yet", Log::ERROR);
    Log::Report(OWNER, mNameResource);
    AddChild(mWidgetUI);
}

void AbstractWidget::Deactivate() {
    Log::Report("AbstractWidget.Deactivate", mNameResource);
    // Only the inner container is taken off; the widget itself stays with its parent.
    mWidgetUI->RemoveFromParent();
}

void AbstractWidget::Dispose() {
    mIsInit = false;
    mResource.reset();
    mWidgetUI->Discard();
    IWidget::Dispose();
}

}  // namespace framework
