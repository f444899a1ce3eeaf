// Puts an object where its screen has it on phones, or on tablets.
#pragma once

#include "mobile/device/DeviceManager.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace mobile {

// Also adds the object to the parent, if there is one.
inline void PositionObject(const platform::DisplayPointer& object, platform::Point onPhone,
                           platform::Point onTablet, platform::DisplayContainer* parent = nullptr) {
    const platform::Point place = DeviceManager::GetInstance().IsIPad() ? onTablet : onPhone;
    object->SetPosition(place.x, place.y);
    if (parent) parent->AddChild(object);
}

}  // namespace mobile
