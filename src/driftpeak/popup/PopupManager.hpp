// Shows popups, one after the other or one over the other, and tells their openers how they were closed.
#pragma once

#include <span>
#include <typeindex>
#include <typeinfo>
#include <vector>

#include "driftpeak/popup/Popup.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/util/OneInstance.hpp"

namespace driftpeak::popup {

// A row of the table of popups, which joins each to its record: `MakePopupRow<InfoPopupData, InfoPopup>()`.
struct PopupRow {
    const std::type_info& data;
    std::shared_ptr<Popup> (*create)();
};
template <class Data, class Popup>
PopupRow MakePopupRow() {
    return {typeid(Data), []() -> std::shared_ptr<popup::Popup> { return platform::Make<Popup>(); }};
}

// Told by the popup manager for every popup.
class PopupManagerEvent : public platform::Event {
public:
    // The popup is drawn.
    static constexpr platform::EventType POPUP_OPENED =
        "com.ziruvurizor.driftpeak.project.popup.event.PopupManagerEvent::POPUP_OPENED";
    // The player has closed it. Those that their openers close tell nothing.
    static constexpr platform::EventType POPUP_CLOSED =
        "com.ziruvurizor.driftpeak.project.popup.event.PopupManagerEvent::POPUP_CLOSED";

    PopupManagerEvent(platform::EventType type, project::PopupAnswer answer)
        : Event(type), popup(std::move(answer)) {}

    const project::PopupAnswer popup;
};

class PopupManager : public platform::EventDispatcher, public mobile::OneInstance<PopupManager> {
public:
    explicit PopupManager(std::span<const PopupRow> table) : mTable(table) {}

    // These functions do what `IScreens` says of those with the same names.
    std::int32_t Show(std::shared_ptr<project::PopupData> data,
                      project::PopupAnswerHandler onClosed = nullptr, bool queueIfBusy = true);
    void DismissPopup(std::int32_t id);
    void ClosePopup(std::int32_t id);
    void CloseAllPopups();
    void ClearPopupQueue();
    std::vector<project::IScreens::OpenPopup> OpenPopups() const;
    bool Back();
    // Called by the popup.
    void OnPopupOpened(const Popup& popup);

    // While the game is in the background, popups wait to be shown.
    void OnActivate();
    void OnDeactivate() { mIsActive = false; }
    // Lets popups wait for so many milliseconds, so that the player sees what they would hide.
    void HoldFor(double milliseconds);

private:
    struct Entry {
        std::shared_ptr<Popup> popup;
        project::PopupAnswerHandler onClosed;
        bool isShown = false;
        bool hasWaited = false;
    };

    std::int32_t TakeNextId();
    // Null, with a log line, if the record's type has no row.
    std::shared_ptr<Popup> Create(const project::PopupData& data) const;
    bool CanShow() const { return mIsActive && mHolds == 0; }
    void ShowWaiting();
    void RestWhatIsCovered() const;
    void OnPopupClosed(const project::PopupAnswer& answer);
    void ShowNextQueuedPopup();

    const std::span<const PopupRow> mTable;
    std::int32_t mNextId = INT32_MIN;
    std::vector<Entry> mOpen;  // the oldest first; those not shown yet wait until they can be
    std::vector<Entry> mQueue;
    bool mIsActive = true;
    int mHolds = 0;
};

}  // namespace driftpeak::popup
