// Loads files before anybody asks for them: those that "config/preload.txt" names, one path a line, each when
// no other load waits.
//
// This game ships no such list, as its files lie on the device.
#pragma once

#include <deque>
#include <string>

#include "platform/event/EventDispatcher.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace common {

class PreloadList : public platform::EventDispatcher {
public:
    // Tells `EngineEvent::PRELOAD_SUCCESS` when the first file is asked for, or `PRELOAD_FAILED` when there
    // is no list. A file that is missing stops nothing.
    void StartPreloading();

private:
    void OnListLoaded(const tovra::FileContent& list);
    void CallPreload();

    std::deque<std::string> mPaths;
};

}  // namespace common
