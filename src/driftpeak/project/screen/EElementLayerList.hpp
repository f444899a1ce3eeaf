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
    {EElementLayerList::BACKGROUND, "BACKGROUND"},
    {EElementLayerList::WORLD, "WORLD"},
    {EElementLayerList::COMBOBOX, "COMBOBOX"},
    {EElementLayerList::LIGHT, "LIGHT"},
    {EElementLayerList::CHAT, "CHAT"},
    {EElementLayerList::HUD, "HUD"},
    {EElementLayerList::PAUSE, "PAUSE"},
    {EElementLayerList::LOADING, "LOADING"},
    {EElementLayerList::DIALOG, "DIALOG"},
    {EElementLayerList::DRAG, "DRAG"},
    {EElementLayerList::TRANSITION, "TRANSITION"},
    {EElementLayerList::SYNC_POPUP, "SYNC_POPUP"},
    {EElementLayerList::FULL_SCREEN_BLOCKER, "FULLSCREENBLOCKER"},
};
constexpr auto EnumRows(EElementLayerList) { return std::span(ELEMENT_LAYERS); }

}  // namespace driftpeak::project
