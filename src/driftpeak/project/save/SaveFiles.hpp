// The two files of the device that hold the player's save. They are written by turns, so that whatever
// happens to one, the other still has the state before it.
#pragma once

#include <string>

#include "driftpeak/project/save/VEXMJSONSave.hpp"

namespace driftpeak::project {

class SaveFiles {
public:
    // The later of those that can be read, or null. A damaged one is set aside, and its place is the next to
    // be written. Without them, the one file of an older version of the game counts.
    std::shared_ptr<VEXMJSONData> ReadLatest();
    // Over the older file. Stamps the data; its time is always later than that of the other file. False when
    // it can't be written: then both files are as they were.
    bool Write(const std::shared_ptr<VEXMJSONData>& data);

    // For good.
    void Delete();
    // Under another name, for whoever may want to rescue something.
    void SetAside();

private:
    static constexpr int COUNT = 2;

    std::shared_ptr<VEXMJSONData> ReadCurrentForm();
    static std::shared_ptr<VEXMJSONData> ReadOlderForm();
    static void SetAside(const std::string& path);

    int mNext = 0;  // the file to write
    double mLastTimeStamp = 0;
};

}  // namespace driftpeak::project
