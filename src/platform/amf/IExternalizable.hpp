// A record that writes and reads its own form inside AMF3, instead of its members by name.
#pragma once

namespace platform {

class AmfReader;
class AmfWriter;

class IExternalizable {
public:
    virtual ~IExternalizable() = default;
    virtual void ReadExternal(AmfReader& reader) = 0;
    virtual void WriteExternal(AmfWriter& writer) const = 0;
};

}  // namespace platform
