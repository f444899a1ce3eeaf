// A column of the filter screen's menu: entries one below the other, which scroll when there are many. It
// only shows them, and tells which one was tapped.
#pragma once

#include <string>
#include <vector>

#include "mobile/adaptativeui/ElementScroller.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen {

class MenuEntry : public platform::DisplayContainer {
public:
    static constexpr double WIDTH = 306;
    static constexpr double HEIGHT = 42;

    // The icon may be null.
    MenuEntry(std::string label, platform::DisplayPointer icon)
        : mLabel(std::move(label)), mIcon(std::move(icon)) {}

    // Lays these backgrounds below the label, the first one lowest.
    void SetBackgrounds(const std::vector<platform::DisplayPointer>& backgrounds);

protected:
    void OnCreated() override;

private:
    const std::string mLabel;
    const platform::DisplayPointer mIcon;
    const std::shared_ptr<platform::DisplayContainer> mBackgrounds =
        platform::Make<platform::DisplayContainer>();
};

class MenuColumn : public platform::DisplayContainer {
public:
    static constexpr double WIDTH = 330;
    static constexpr double HEIGHT = 460;
    using TapHandler = platform::Callback<void(std::size_t index)>;

    // The background may be null, and `top` is the room above the entries.
    MenuColumn(platform::DisplayPointer background, double top, TapHandler onTap)
        : mBackground(std::move(background)), mTop(top), mOnTap(std::move(onTap)) {}

    void AddEntry(std::string label, platform::DisplayPointer icon = nullptr);
    MenuEntry& Entry(std::size_t index) const { return *mEntries[index]; }

protected:
    void OnCreated() override;

private:
    void OnTapped(const mobile::ScrollerEvent& event);

    const platform::DisplayPointer mBackground;
    const double mTop;
    const TapHandler mOnTap;
    std::shared_ptr<mobile::ElementScroller> mList;
    std::vector<std::shared_ptr<MenuEntry>> mEntries;
};

}  // namespace driftpeak::screen
