// What an opener tells a popup, and what it hears when the popup has closed.
//
// Each kind of popup has a record of its own, derived from `PopupData`, which any manager can fill: the type
// of the record decides which popup is shown.
#pragma once

#include <any>
#include <cstdint>
#include <optional>

#include "driftpeak/project/screen/EElementLayerList.hpp"
#include "platform/base/Callback.hpp"

namespace driftpeak::project {

enum class EPopupCloseData { YES, NO, CLOSE, OK, SKIP, LETS_SEE, EDIT_DECK };

// How much a popup matters to its opener. Popups appear in the order in which they were asked for, whatever
// this says.
enum class EPopupPriority : std::int32_t { LOW = INT32_MAX, MEDIUM = INT32_MAX / 2, HIGH = 0 };

struct PopupData {
    explicit PopupData(EElementLayerList on = EElementLayerList::DIALOG) : layer(on) {}
    virtual ~PopupData() = default;

    EElementLayerList layer;
    EPopupPriority priority = EPopupPriority::MEDIUM;
    // The opener can attach anything here, and so can the popup. The handler gets it when the popup has
    // closed.
    std::any customData;
};

struct PopupAnswer {
    std::int32_t popupId = 0;
    std::optional<EPopupCloseData> choice;  // nothing if the popup was dismissed
    std::any customData;

    // The popup's own answer, or null if it is of another type.
    template <class Value>
    std::optional<Value> Get() const {
        const auto* const value = std::any_cast<Value>(&customData);
        return value ? std::optional(*value) : std::nullopt;
    }
};
using PopupAnswerHandler = platform::Callback<void(const PopupAnswer& answer)>;

}  // namespace driftpeak::project
