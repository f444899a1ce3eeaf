// How fast the game runs, second by second, for its developers: drawn frames with their history, logic
// frames, and memory.
#pragma once

#include <cstdint>

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Quad.hpp"
#include "platform/loop/Timer.hpp"
#include "platform/text/TextField.hpp"
#include "tovraToolKit/display/IUpdatable.hpp"

namespace tovra {

class FpsDisplay : public platform::DisplayContainer, public IUpdatable {
public:
    // The display runs by itself while it is on the stage. These two let it pause there.
    void Start();
    void Stop();
    // Counts logic frames.
    void Update(std::uint32_t frames) override { mLogicFrames += frames; }

protected:
    void OnCreated() override;

private:
    std::shared_ptr<platform::TextField> AddText(double x, double y, std::string text);
    void OnSecond();
    void AddBar(double height);

    std::uint32_t mFrames = 0;
    std::uint32_t mLogicFrames = 0;
    std::int64_t mMemory = 0;
    std::shared_ptr<platform::DisplayContainer> mGraph;
    std::shared_ptr<platform::TextField> mFpsText;
    std::shared_ptr<platform::TextField> mLogicText;
    std::shared_ptr<platform::TextField> mMemoryText;
    std::shared_ptr<platform::Timer> mTimer;
};

}  // namespace tovra
