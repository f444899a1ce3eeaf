// The base of what fills a screen: as large as its parent, with the texts of one section.
#pragma once

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/adaptativeui/Element.hpp"

namespace mobile {

class AbstractView : public Element {
public:
    explicit AbstractView(std::string_view stringSection)
        : Element({.percentWidth = 100, .percentHeight = 100}), mStringSection(stringSection) {}

protected:
    std::string Localize(std::string_view key) const {
        return driftpeak::project::Localize(mStringSection, key);
    }

private:
    std::string mStringSection;
};

}  // namespace mobile
