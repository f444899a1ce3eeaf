// The two files of the device that hold the player's save. They are written by turns, so that whatever
// happens to one, the other still has the state before it.
#pragma once

#include <string>

#include "driftpeak/project/save/VEXMJSONSave.hpp"

namespace driftpeak::project {

class SaveFiles {
public:
    // Reads the newer file, or the other one if that can't be read; null if neither can. A damaged file is
    // set aside, and the next write takes its place. If there are none, the single file of an older version
    // of the game counts.
    std::shared_ptr<VEXMJSONData> ReadLatest();
    // Writes over the older file. Stamps the data with a time that is always later than that of the other
    // file. False if it can't be written: then both files are as they were.
    bool Write(const std::shared_ptr<VEXMJSONData>& data);

    // Deletes both files for good.
    void Delete();
    // Gives the files other names, for whoever may want to rescue something.
    void SetAside();

private:
    static constexpr int COUNT = 2;

    std::shared_ptr<VEXMJSONData> ReadCurrentForm();
    static std::shared_ptr<VEXMJSONData> ReadOlderForm();
    static void SetAside(const std::string& path);

    int mNext = 0;  // the file that is written next
    double mLastTimeStamp = 0;
};

}  // namespace driftpeak::project
