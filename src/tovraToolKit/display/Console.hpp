// Lines of text over the game, for its developers. Old ones scroll away when no new ones come.
#pragma once

#include <deque>
#include <string>

#include "platform/display/DisplayContainer.hpp"
#include "platform/loop/Timer.hpp"
#include "platform/text/TextField.hpp"

namespace tovra {

class Console : public platform::DisplayContainer {
public:
    void Trace(const std::string& text);
    void Clear();
    // How many lines stay when old ones scroll away. The empty line at the end counts, too.
    void SetCropLimit(std::size_t limit) { mCropLimit = limit; }
    const std::deque<std::string>& Lines() const { return mLines; }

protected:
    void OnCreated() override;

private:
    void Crop();
    void Show();

    std::deque<std::string> mLines{""};
    std::size_t mCropLimit = 10;
    double mLastTrace = 0;
    std::shared_ptr<platform::TextField> mConsoleText;
    std::shared_ptr<platform::Timer> mCropTimer;
};

}  // namespace tovra
