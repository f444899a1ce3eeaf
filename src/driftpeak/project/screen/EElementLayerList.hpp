// The full-screen layers on which everything lies, from the bottom to the top.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::project {

enum class EElementLayerList {
    BACKGROUND,
    WORLD,  // holds the screens
    COMBOBOX,
    LIGHT,
    CHAT,
    HUD,
    PAUSE,
    LOADING,
    DIALOG,  // holds the popups
    DRAG,
    TRANSITION,
    SYNC_POPUP,  // holds popups that must be seen even during a transition
    FULL_SCREEN_BLOCKER,
};
inline constexpr common::EnumRow<EElementLayerList> ELEMENT_LAYERS[] = {
    ENUM_ROW(EElementLayerList, BACKGROUND),
    ENUM_ROW(EElementLayerList, WORLD),
    ENUM_ROW(EElementLayerList, COMBOBOX),
    ENUM_ROW(EElementLayerList, LIGHT),
    ENUM_ROW(EElementLayerList, CHAT),
    ENUM_ROW(EElementLayerList, HUD),
    ENUM_ROW(EElementLayerList, PAUSE),
    ENUM_ROW(EElementLayerList, LOADING),
    ENUM_ROW(EElementLayerList, DIALOG),
    ENUM_ROW(EElementLayerList, DRAG),
    ENUM_ROW(EElementLayerList, TRANSITION),
    ENUM_ROW(EElementLayerList, SYNC_POPUP),
    {EElementLayerList::FULL_SCREEN_BLOCKER, "FULLSCREENBLOCKER"},
};
constexpr auto EnumRows(EElementLayerList) { return std::span(ELEMENT_LAYERS); }

}  // namespace driftpeak::project
