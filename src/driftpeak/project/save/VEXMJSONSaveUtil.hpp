// Save documents as bytes: one AMF3 value in a zlib stream, on the device and on the server.
//
// Reading changes nothing but the document that it makes, so that a copy can be looked at while another one
// is played. Records are known by their members: those of any class, or of none, become the game's own.
#pragma once

#include <span>

#include "driftpeak/project/save/VEXMJSONSave.hpp"

namespace driftpeak::project {

class VEXMJSONSaveUtil {
public:
    VEXMJSONSaveUtil() = delete;

    static platform::ByteArray Pack(const std::shared_ptr<VEXMJSONData>& data);
    static platform::ByteArray Pack(const std::shared_ptr<VEXMJSONSave>& save);

    // Null, with a log line, if the bytes hold no whole save. The item templates must be known by then.
    static std::shared_ptr<VEXMJSONData> UnpackData(std::span<const std::byte> bytes);
    static std::shared_ptr<VEXMJSONSave> UnpackSave(std::span<const std::byte> bytes);

    // Makes a save document of a value that was read already. Older saves have another form, but the same
    // members.
    static std::shared_ptr<VEXMJSONSave> ToSave(const platform::Value& stored);
};

}  // namespace driftpeak::project
