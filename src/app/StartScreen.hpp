// What the player sees while the game starts: its name, and how far it has come.
#pragma once

#include <memory>
#include <string>

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Quad.hpp"
#include "platform/text/TextField.hpp"

namespace app {

class StartScreen : public platform::DisplayContainer {
public:
    StartScreen(double width, double height);

    // From 0 to 1.
    void ShowProgress(double progress, const std::string& text);

protected:
    void OnCreated() override;

private:
    double mWidth;
    double mHeight;
    std::shared_ptr<platform::Quad> mBar;
    std::shared_ptr<platform::TextField> mText;
};

}  // namespace app
