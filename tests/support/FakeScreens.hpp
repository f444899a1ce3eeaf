// Screens for tests of managers: remembers what they ask for, and answers popups as a player would.
//
//     test::FakeScreens screens;
//     shop->BuyItem(card);
//     screens.Answer<BuyPopupData>(EPopupCloseData::YES);
#pragma once

#include <algorithm>
#include <set>
#include <stdexcept>

#include "driftpeak/project/screen/IScreens.hpp"

namespace test {

// Module calls leave their traces in the public members, while open popups wait in mPopups in the
// order they were shown. A popup leaves that list in one of two ways: Answer and DismissPopup call
// its handler, ClosePopup and CloseAllPopups drop it silently.
class FakeScreens : public driftpeak::project::IScreens {
public:
    // The screen that was opened last, and what it was opened with.
    std::optional<driftpeak::project::EGlintModuleDefinition> mainModule;
    driftpeak::project::ModuleData moduleData;
    std::set<driftpeak::project::EGlintModuleDefinition> subModules;
    // Counts the requests to go back; mainModule stays as it was.
    int waysBack = 0;
    int disconnections = 0;

    // The record of the newest open popup of this kind, or null.
    template <class Data>
    std::shared_ptr<const Data> Find() const {
        // New popups are appended, so searching from the back finds the newest first. The cast
        // gives null for records of another class, which are passed over.
        for (auto popup = mPopups.rbegin(); popup != mPopups.rend(); ++popup)
            if (auto data = std::dynamic_pointer_cast<const Data>(popup->data)) return data;
        return nullptr;
    }
    template <class Data>
    void Answer(std::optional<driftpeak::project::EPopupCloseData> choice = {}, std::any customData = {}) {
        // Compares pointers, not contents, so two popups with equal records are still told apart.
        const auto popup = std::ranges::find(mPopups, Find<Data>(), &Popup::data);
        if (popup == mPopups.end()) throw std::logic_error("No such popup is open");
        // Copied and erased before the handler runs, because the handler may show or close popups
        // itself, which would invalidate `popup`. The answered popup also no longer counts as open
        // by then.
        const Popup closed = *popup;
        mPopups.erase(popup);
        closed.onClosed({closed.id, choice, std::move(customData)});
    }

    bool HasModule(driftpeak::project::EGlintModuleDefinition) const override { return true; }
    void LeaveFor(driftpeak::project::EGlintModuleDefinition definition,
                  driftpeak::project::ModuleData data) override {
        // Leaving drops the submodules too, which ChangeModule alone keeps.
        subModules.clear();
        ChangeModule(definition, std::move(data));
    }
    void ChangeToPreviousModule() override { ++waysBack; }
    void ChangeModule(driftpeak::project::EGlintModuleDefinition definition,
                      driftpeak::project::ModuleData data) override {
        mainModule = definition;
        moduleData = std::move(data);
    }
    void OpenSubModule(driftpeak::project::EGlintModuleDefinition definition,
                       driftpeak::project::ModuleData) override {
        subModules.insert(definition);
    }
    void CloseSubModule(driftpeak::project::EGlintModuleDefinition definition) override {
        subModules.erase(definition);
    }
    std::optional<driftpeak::project::EGlintModuleDefinition> MainModule() const override {
        return mainModule;
    }
    bool Back() override { return false; }
    void TellDisconnection() override { ++disconnections; }
    std::int32_t ShowPopup(std::shared_ptr<driftpeak::project::PopupData> data,
                           driftpeak::project::PopupAnswerHandler onClosed, bool) override {
        // The first popup gets id 1. The counter isn't reset when popups close, so an old id can't
        // hit a newer popup.
        mPopups.push_back({++mLastId, std::move(data), std::move(onClosed)});
        return mLastId;
    }
    void DismissPopup(std::int32_t id) override {
        const auto popup = std::ranges::find(mPopups, id, &Popup::id);
        // An unknown id, such as that of a popup already answered, is ignored.
        if (popup == mPopups.end()) return;
        const Popup closed = *popup;
        mPopups.erase(popup);
        // Only the id is filled in, so the handler can tell from the missing choice that the
        // player picked nothing.
        closed.onClosed({.popupId = id});
    }
    void CloseAllPopups() override { mPopups.clear(); }
    void ClearPopupQueue() override {}
    void ClosePopup(std::int32_t id) override {
        // Unlike DismissPopup, this doesn't call the handler.
        std::erase_if(mPopups, [id](const Popup& popup) { return popup.id == id; });
    }
    std::vector<OpenPopup> OpenPopups() const override {
        std::vector<OpenPopup> open;
        for (const Popup& popup : mPopups) open.push_back({popup.id, popup.data});
        return open;
    }

private:
    struct Popup {
        std::int32_t id;
        std::shared_ptr<const driftpeak::project::PopupData> data;
        driftpeak::project::PopupAnswerHandler onClosed;
    };

    std::vector<Popup> mPopups;
    std::int32_t mLastId = 0;
    // Being the last member, it is made after the popup list and destroyed before it.
    driftpeak::project::ScreensScope mScope{*this};
};

}  // namespace test
