// What the filter screen offers: ten categories with their filters, some of which are groups of finer ones.
//
// There is one table for the whole run, and its items are known by their address.
#pragma once

#include <string_view>
#include <vector>

#include "driftpeak/project/cardfilter/CardFilters.hpp"

namespace driftpeak::project {

// The texts are keys of the section "card_filtering".
struct SubMenuItem {
    std::string_view textId;
    Filter associatedFilter;
    std::vector<SubMenuItem> subMenuItemList = {};  // the finer filters of a group
};

struct EContextMenu {
    std::string_view textId;
    std::size_t iconFrame;  // the picture in "common_filters_icon", which the category's filters share
    std::vector<SubMenuItem> subMenuItemList;

    static const std::vector<EContextMenu>& GetList();
    static const EContextMenu& GetEContextMenuFromSubMenuItem(const SubMenuItem& item);
};

}  // namespace driftpeak::project
