// The player's state, as the other domains use it.
#pragma once

#include <cstdint>

namespace driftpeak::project {

class VEXMDataImpl;
struct VEXMJSONSave;

class VEXMData {
public:
    VEXMData() = delete;

    // For what the device itself creates. They count down from the largest number, so that they never meet
    // the server's.
    static std::int32_t GetNextId();
    // What no manager keeps is read and changed there.
    static VEXMJSONSave& CurrentSave();
    // With the next frame, on the device. Also on the server, if asked to and while the player is connected.
    static void Save(bool alsoOnServer = false);

    // All that the save store does, and its events.
    static VEXMDataImpl& Store();
};

}  // namespace driftpeak::project
