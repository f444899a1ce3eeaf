// What the filter screen shows: the chosen filters, a menu of up to three columns, and how many cards are
// left.
#pragma once

#include <array>

#include "driftpeak/module/filter/FilterSelector.hpp"
#include "driftpeak/module/filter/MenuColumn.hpp"
#include "driftpeak/project/cardfilter/FilterChoice.hpp"
#include "mobile/display/AbstractView.hpp"
#include "mobile/display/CheckBox.hpp"

namespace driftpeak::screen {

class FilterView : public mobile::AbstractView {
public:
    explicit FilterView(const project::FilterModuleData& data)
        : AbstractView(project::ELocalizationName::FILTER_MODULE), mData(data) {}

    platform::Button& BtnDone() const { return *mBtnDone; }

private:
    void CreateContent() override;
    using MenuItems = std::vector<project::SubMenuItem>;

    void AddChosenFilters();
    void AddMyCardOnly(double y);
    void AddCategories();

    void OnCategoryTapped(std::size_t index);
    void OnSubCategoryTapped(std::size_t index);
    void OnInternalSubCategoryTapped(std::size_t index);

    // Shows the filters of a category in the second column. Null closes the second and third column.
    void OpenCategory(const project::EContextMenu* category);
    void OpenGroup(const project::SubMenuItem* group);
    std::shared_ptr<MenuColumn> AddColumn(std::string_view background, double x, double top,
                                          MenuColumn::TapHandler onTap);

    void AddFilter(const project::SubMenuItem& item);
    void RemoveFilter(const project::SubMenuItem* item);

    void Update();
    void UpdateMenu();
    void UpdateCardCount();
    std::size_t CountCards() const;

    const project::FilterModuleData mData;
    project::FilterChoice& mChoice = project::FilterChoice::GetInstance();
    std::shared_ptr<platform::Button> mBtnDone;
    std::array<std::shared_ptr<FilterSelector>, project::FilterChoice::MAX_FILTERS> mSelectors;
    std::shared_ptr<mobile::CheckBox> mMyCardOnly;
    std::shared_ptr<platform::TextField> mCardCount;

    std::shared_ptr<MenuColumn> mCategoryMenu;
    std::shared_ptr<MenuColumn> mSubCategoryMenu;
    std::shared_ptr<MenuColumn> mInternalSubCategoryMenu;
    const project::EContextMenu* mCategory = nullptr;  // the category whose filters are shown
    const project::SubMenuItem* mGroup = nullptr;
};

}  // namespace driftpeak::screen
