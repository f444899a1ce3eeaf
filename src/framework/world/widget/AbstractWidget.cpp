#include "framework/world/widget/AbstractWidget.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "framework/world/widget/WidgetManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace framework {

void AbstractWidget::Init() {
    common::ManagerA::LoaderManager->LoadQmv(mNameResource, {this, &AbstractWidget::OnResourceLoaded});
}

void AbstractWidget::OnResourceLoaded(const tovra::Movie& movie) {
    mResource = movie;
    mIsInit = true;
    WidgetManager::GetInstance().ResourceInitDone(std::static_pointer_cast<IWidget>(shared_from_this()));
}

void AbstractWidget::Activate() {
    if (mIsInit)
        AddChild(mWidgetUI);
    else
        tovra::Log::Report("AbstractWidget.Activate",
                           "Trying to activate " + mNameResource + " while resources are not loaded yet",
                           tovra::Log::ERROR);
}

void AbstractWidget::Deactivate() { mWidgetUI->RemoveFromParent(); }

void AbstractWidget::Dispose() {
    mIsInit = false;
    mResource.reset();
    mWidgetUI->Discard();
    IWidget::Dispose();
}

}  // namespace framework
