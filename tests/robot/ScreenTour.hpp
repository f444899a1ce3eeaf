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
    // Begins to read the log. Takes the manager's name as its switch has it, such as "ShopManager".
    explicit ScreenTour(std::string manager);
    ~ScreenTour();
    ScreenTour(const ScreenTour&) = delete;
    ScreenTour& operator=(const ScreenTour&) = delete;

    // Opens all screens. False if one doesn't open, and the log doesn't name the missing manager.
    bool Visit(test::Screen& screen, bool hasStarted);

private:
    void Read(std::string_view line);
    bool Open(test::Screen& screen, driftpeak::project::EGlintModuleDefinition module);
    bool Report(std::string_view what, bool isThere);

    const std::string mManager;
    std::string mComplaint;  // the last line of the log that names the missing manager
    bool mHasError = false;  // whether the log had an error
    const platform::TraceSink mSink;
};

}  // namespace robot
