// The player's state, as the other domains use it.
#pragma once

#include <cstdint>

namespace driftpeak::project {

class VEXMDataImpl;
struct VEXMJSONSave;

class VEXMData {
public:
    VEXMData() = delete;

    // The next id for a record that the device makes. These ids count down from the largest number, so that
    // they never meet the server's.
    static std::int32_t GetNextId();
    // The current document. What no manager keeps is read and changed there.
    static VEXMJSONSave& CurrentSave();
    // Saves on the device with the next frame. If asked to, it also saves on the server, as long as the
    // player is connected.
    static void Save(bool alsoOnServer = false);

    // The save store itself, for all that it does besides, and for its events.
    static VEXMDataImpl& Store();
};

}  // namespace driftpeak::project
