// A look at every screen of a game in which a manager is switched off. Nothing may crash or hang without a
// word: a screen opens, a popup answers in its place, or the log names the manager that is missing.
#pragma once

#include <string>

#include "driftpeak/project/screen/EGlintModuleDefinition.hpp"
#include "platform/base/Trace.hpp"
#include "support/Screen.hpp"

namespace robot {

class ScreenTour {
public:
    // Reads the log from here on. The manager is named as its switch is: "ShopManager".
    explicit ScreenTour(std::string manager);
    ~ScreenTour();
    ScreenTour(const ScreenTour&) = delete;
    ScreenTour& operator=(const ScreenTour&) = delete;

    // False if a screen is missing without a word.
    bool Visit(test::Screen& screen, bool hasStarted);

private:
    void Read(std::string_view line);
    bool Open(test::Screen& screen, driftpeak::project::EGlintModuleDefinition module);
    bool Report(std::string_view what, bool isThere);

    const std::string mManager;
    std::string mComplaint;  // what has last told that the manager is missing
    bool mHasError = false;  // it has stopped something
    const platform::TraceSink mSink;
};

}  // namespace robot
