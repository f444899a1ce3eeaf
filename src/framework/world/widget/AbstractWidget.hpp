// A widget whose movie is loaded by its name. What it shows while it is active, a subclass adds.
#pragma once

#include "framework/world/widget/IWidget.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace framework {

class AbstractWidget : public IWidget {
public:
    explicit AbstractWidget(std::string resource) : mNameResource(std::move(resource)) {}

    void Init() override;
    bool IsInit() const override { return mIsInit; }
    // Shows the widget. Does nothing until its movie is loaded.
    void Activate() override;
    void Deactivate() override;
    bool IsActive() const override { return mWidgetUI->Parent() != nullptr; }
    void Dispose() override;

    // Holds what is seen of the active widget. Others may add to it.
    platform::DisplayContainer& WidgetUI() const { return *mWidgetUI; }

protected:
    // The widget's movie. Null if it could not be loaded.
    const tovra::Movie& Resource() const { return mResource; }

private:
    void OnResourceLoaded(const tovra::Movie& movie);

    const std::string mNameResource;
    tovra::Movie mResource;
    const std::shared_ptr<platform::DisplayContainer> mWidgetUI =
        platform::Make<platform::DisplayContainer>();
    bool mIsInit = false;
};

}  // namespace framework
