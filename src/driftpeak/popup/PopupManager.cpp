/*
 * Decides when each popup is shown and passes its answer on to the opener. Show makes a popup from
 * the table and puts it into mOpen, or into mQueue if others are open and it may wait. ShowWaiting
 * draws what mOpen holds unseen, unless the game is inactive or a hold is running. A closing popup
 * comes back through OnPopupClosed, which removes it and moves the queue on. Handlers and drawing
 * can call back into this class, so both lists may change in the middle of most steps.
 */
#include "driftpeak/popup/PopupManager.hpp"

#include <algorithm>

#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/CallSafely.hpp"
#include "platform/loop/MainLoop.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/util/ClassName.hpp"

namespace driftpeak::popup {

std::int32_t PopupManager::Show(std::shared_ptr<project::PopupData> data,
                                project::PopupAnswerHandler onClosed, bool queueIfBusy) {
    const std::int32_t id = TakeNextId();
    const auto popup = Create(*data);
    // Without a popup the opener gets its answer before Show has returned the id.
    if (!popup) {
        onClosed({.popupId = id});
        return id;
    }
    popup->Init(id, std::move(data), {this, &PopupManager::OnPopupClosed});
    // Popups in mOpen that are not shown yet count as busy too.
    if (!mOpen.empty() && queueIfBusy) {
        mQueue.push_back({.popup = popup, .onClosed = std::move(onClosed), .hasWaited = true});
    } else {
        mOpen.push_back({.popup = popup, .onClosed = std::move(onClosed), .hasWaited = !CanShow()});
        ShowWaiting();
    }
    return id;
}

std::int32_t PopupManager::TakeNextId() {
    // Starts again just above the lowest value, as counting past INT32_MAX would overflow a signed
    // number.
    if (mNextId != INT32_MAX) return mNextId++;
    tovra::Log::Report("PopupManagerImpl/GetNextId",
                       "Achievement unlocked : you've opened 4 billion popups. This might cause some "
                       "instability...",
                       tovra::Log::ERROR);
    mNextId = INT32_MIN + 1;
    return mNextId++;
}

std::shared_ptr<Popup> PopupManager::Create(const project::PopupData& data) const {
    // Compares the record's dynamic type exactly: a record derived from a listed one does not
    // match that row.
    const auto row =
        std::ranges::find_if(mTable, [&](const PopupRow& each) { return each.data == typeid(data); });
    if (row != mTable.end()) return row->create();
    tovra::Log::Report("PopupManagerImpl/CreatePopup", "No popup is known for " + tovra::ClassName(data),
                       tovra::Log::ERROR);
    return nullptr;
}

void PopupManager::ShowWaiting() {
    if (!CanShow()) return;
    // Popups may close, and open others, while they are drawn.
    for (std::size_t i = 0; i < mOpen.size();) {
        if (mOpen[i].isShown) {
            ++i;
            continue;
        }
        mOpen[i].isShown = true;
        const auto popup = mOpen[i].popup;
        // If drawing fails, the popup closes: half a popup may have no button for that.
        if (!platform::CallSafely("PopupManager", [&] { popup->Show(); })) DismissPopup(popup->Id());
        i = 0;
    }
    RestWhatIsCovered();
}

void PopupManager::RestWhatIsCovered() const {
    // A layer rests while a shown, covering popup lies in a higher one. The popup's own layer
    // stays awake, as the comparison is strict.
    for (const auto& row : common::GetList<project::EElementLayerList>())
        mobile::LayerElementManager::GetLayer(row.id).SetResting(
            std::ranges::any_of(mOpen, [&](const Entry& entry) {
                return entry.isShown && entry.popup->CoversStage() && entry.popup->Data()->layer > row.id;
            }));
}

void PopupManager::OnPopupOpened(const Popup& popup) {
    DispatchEvent(PopupManagerEvent(PopupManagerEvent::POPUP_OPENED,
                                    {.popupId = popup.Id(), .customData = popup.Data()->customData}));
}

void PopupManager::OnPopupClosed(const project::PopupAnswer& answer) {
    const auto entry =
        std::ranges::find(mOpen, answer.popupId, [](const Entry& each) { return each.popup->Id(); });
    if (entry == mOpen.end()) return;
    // Copied, because the handlers below may change mOpen and leave the iterator dangling. For the
    // same reason ClosePopup searches again by id.
    const auto onClosed = entry->onClosed;
    const bool hasWaited = entry->hasWaited;
    // The opener of a popup that has waited still finds it open, and what it shows now may be next in turn.
    // If that handler fails, the popup closes all the same.
    if (hasWaited) platform::CallSafely("PopupManager", [&] { onClosed(answer); });
    DispatchEvent(PopupManagerEvent(PopupManagerEvent::POPUP_CLOSED, answer));
    ClosePopup(answer.popupId);
    ShowNextQueuedPopup();
    // The opener of a popup that was shown at once hears last, when the popup is gone and the next
    // queued one has had its turn.
    if (!hasWaited) onClosed(answer);
}

// Oldest first, and only when nothing is open. If popups are held just then, the entry stays
// unseen in mOpen until ShowWaiting runs again.
void PopupManager::ShowNextQueuedPopup() {
    if (mQueue.empty() || !mOpen.empty()) return;
    mOpen.push_back(std::move(mQueue.front()));
    mQueue.erase(mQueue.begin());
    ShowWaiting();
}

// Closes as if the player had done it, without a choice: the opener and the listeners are told. It
// leaves the loop at once, as the call changes the list that is being walked.
void PopupManager::DismissPopup(std::int32_t id) {
    for (const Entry& entry : mOpen)
        if (entry.popup->Id() == id)
            return OnPopupClosed({.popupId = id, .customData = entry.popup->Data()->customData});
}

void PopupManager::ClosePopup(std::int32_t id) {
    const auto entry = std::ranges::find(mOpen, id, [](const Entry& each) { return each.popup->Id(); });
    if (entry == mOpen.end()) return;
    const auto popup = entry->popup;
    mOpen.erase(entry);
    popup->Dispose();
    RestWhatIsCovered();
}

void PopupManager::CloseAllPopups() {
    // The list is emptied before anything is disposed of, so code that this sets off finds no open
    // popups. Openers are not told.
    for (const Entry& entry : std::exchange(mOpen, {})) entry.popup->Dispose();
    RestWhatIsCovered();
}

void PopupManager::ClearPopupQueue() {
    for (const Entry& entry : std::exchange(mQueue, {})) entry.popup->Dispose();
}

std::vector<project::IScreens::OpenPopup> PopupManager::OpenPopups() const {
    std::vector<project::IScreens::OpenPopup> open;
    for (const Entry& entry : mOpen) open.push_back({entry.popup->Id(), entry.popup->Data()});
    return open;
}

bool PopupManager::Back() {
    std::shared_ptr<Popup> top;
    // With equal layers the later entry wins, as it was opened last.
    for (const Entry& entry : mOpen)
        if (entry.isShown && (!top || entry.popup->Data()->layer >= top->Data()->layer)) top = entry.popup;
    if (top) top->Back();
    return top != nullptr;
}

void PopupManager::OnActivate() {
    mIsActive = true;
    ShowWaiting();
}

void PopupManager::HoldFor(double milliseconds) {
    // A counter, so that holds may overlap: with 500 and 200 milliseconds begun together, the
    // count is 1 after 200, and popups appear only after 500.
    ++mHolds;
    platform::Runtime::Current().loop.CallLater(milliseconds, {this, [this] {
                                                                   --mHolds;
                                                                   ShowWaiting();
                                                               }});
}

}  // namespace driftpeak::popup
