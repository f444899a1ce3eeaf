// Lines of text over the game, for its developers. Old ones scroll away when no new ones come.
//
//     Console::Trace("Loading the map");
//
// Whoever shows a console makes it. Released games have none: there, lines are dropped.
#pragma once

#include <deque>
#include <string>

#include "platform/display/DisplayContainer.hpp"
#include "platform/loop/Timer.hpp"
#include "platform/text/TextField.hpp"

namespace tovra {

class Console : public platform::DisplayContainer {
public:
    // These two reach the console that was made last, as long as it is there.
    static void Trace(const std::string& text);
    static void Clear();
    // How many lines stay when old ones scroll away. The empty line at the end counts, too.
    void SetCropLimit(std::size_t limit) { mCropLimit = limit; }
    const std::deque<std::string>& Lines() const { return mLines; }

protected:
    void OnCreated() override;

private:
    void Append(const std::string& text);
    void Empty();
    void Crop();
    void Show();

    inline static std::weak_ptr<Console> sInstance;

    std::deque<std::string> mLines{""};
    std::size_t mCropLimit = 10;
    double mLastTrace = 0;
    std::shared_ptr<platform::TextField> mConsoleText;
    std::shared_ptr<platform::Timer> mCropTimer;
};

}  // namespace tovra
