// Reads AMF3 from any bytes. Data that is broken, nested too deep or unreasonably large fails as a whole.
//
// Most callers use `ReadAmf` (platform/amf/Amf.hpp). Typed objects whose alias is registered become their
// records, filled directly. An object of no known class becomes the record that its member expects, else a
// `ValueObject`. Members that a record lacks are passed over; members that the data lacks keep their value.
#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "platform/amf/AmfFormat.hpp"
#include "platform/data/ByteReader.hpp"
#include "platform/record/Record.hpp"

namespace platform {

class AmfReader {
public:
    explicit AmfReader(std::span<const std::byte> data) : mBytes(data) {}

    // Reads one value, which has reference tables of its own, by a function that uses the operations below.
    // False when the data is broken.
    template <class ReadFunction>
    bool ReadOne(ReadFunction read) {
        const ConversionScope scope;
        StartTables();
        read();
        return FinishOne();
    }
    std::size_t Remaining() const { return mBytes.Remaining(); }

    // Passes over a null or undefined value, if there is one.
    bool SkipNull();
    bool ReadBool();
    std::int32_t ReadInt();
    double ReadNumber();
    void ReadText(std::string& text);
    Value ReadValue();
    // Null for anything but an object of the expected type, or one derived from it.
    std::shared_ptr<Record> ReadRecord(const RecordType& expected);

    // Reads an array's elements straight into their places: `resize` takes their number, `readElement` the
    // position of each. Anything else goes to `assign`, as a value.
    template <class Resize, class ReadElement, class Assign>
    void ReadList(Resize resize, ReadElement readElement, Assign assign) {
        const std::uint8_t marker = mBytes.ReadByte();
        if (marker != amf::ARRAY) return assign(ReadAfter(marker));
        const Cursor start = BeforeMarker();
        const std::uint32_t header = ReadUint29();
        if (IsReference(header)) {
            const std::uint32_t index = header >> 1;
            if (HasValue(index)) return assign(mCompounds[index].value);
            return ReadAgain(index, [&] { ReadList(resize, readElement, assign); });
        }
        const Nesting nesting(*this);
        const std::uint32_t index = Begin(start);
        const std::size_t count = TakeCount(header >> 1);
        while (!ReadString().empty()) ReadValue();  // named values, which lists don't have
        resize(count);
        for (std::size_t i = 0; i < count && !mBytes.HasFailed(); ++i) readElement(i);
        End(index);
    }

private:
    // How far the data is read, and how much of the reference tables belongs to that.
    struct Cursor {
        const std::byte* position = nullptr;
        std::uint32_t strings = 0;
        std::uint32_t traits = 0;
        std::uint32_t compounds = 0;
    };
    // A compound value that may be referred to. A list that went into a record's member has no value here: a
    // reference to it reads it again from its start, and what stands inside is then known already.
    struct Compound {
        Value value;
        Cursor place;  // the end of a value, the start of a list
        bool isComplete = false;
    };
    // The class of an object, as the data describes it.
    struct Traits {
        using Fields = std::vector<const Field*>;

        std::string_view alias;
        std::vector<std::string_view> names;
        bool isDynamic = false;
        bool isExternalizable = false;
        const RecordType* type = nullptr;  // of the alias
        // Where each name goes in a record, and null where it has no such field.
        std::map<const RecordType*, Fields> fields;
    };
    // A member that refers to a list which was still being read: it is read again in the end.
    struct Later {
        std::shared_ptr<Record> record;
        const Field* field;
        Cursor start;
    };
    class Nesting {
    public:
        explicit Nesting(AmfReader& reader);
        ~Nesting() { --mDepth; }

    private:
        int& mDepth;
    };

    static bool IsReference(std::uint32_t header) { return (header & 1) == 0; }

    void StartTables();
    bool FinishOne();

    std::uint32_t ReadUint29();
    std::string_view ReadString();
    std::size_t TakeCount(std::uint32_t count, std::size_t bytesEach = 1);

    Cursor Here() const;
    Cursor BeforeMarker() const;
    void GoTo(const Cursor& cursor);
    std::uint32_t Begin(const Cursor& start);
    void End(std::uint32_t index);
    bool HasValue(std::uint32_t index) const {
        return index < mCompounds.size() && mCompounds[index].value.HasValue();
    }
    template <class Content>
    Content Keep(std::uint32_t index, Content content) {
        mCompounds[index].value = content;
        return content;
    }

    template <class ReadFunction>
    void ReadAgain(std::uint32_t index, ReadFunction read) {
        if (!CanReadAgain(index)) return;
        const Cursor back = Here();
        const Nesting nesting(*this);
        GoTo(mCompounds[index].place);
        read();
        GoTo(back);
    }
    bool CanReadAgain(std::uint32_t index);

    Value ReadAfter(std::uint8_t marker, const RecordType* expected = nullptr);
    Value ReadCompound(std::uint8_t marker, const RecordType* expected);
    Value ReadReference(std::uint32_t index);
    Value ReadContent(std::uint8_t marker, std::uint32_t header, std::uint32_t index, const RecordType* expected);
    Value ReadArray(std::uint32_t count, std::uint32_t index);
    Value ReadVector(std::uint8_t marker, std::uint32_t count, std::uint32_t index);
    Value ReadDictionary(std::uint32_t count, std::uint32_t index);
    Value ReadObject(std::uint32_t header, std::uint32_t index, const RecordType* expected);
    Value ReadUnknownObject(const Traits& traits, std::uint32_t index);
    Traits& ReadTraits(std::uint32_t header);
    static const Traits::Fields& FieldsFor(Traits& traits, const RecordType& type);
    void ReadMembers(Traits& traits, const std::shared_ptr<Record>& record);
    void ReadMember(const std::shared_ptr<Record>& record, const Field* field);

    ByteReader mBytes;
    Cursor mCounts;  // its position is not used
    std::vector<std::string_view> mStrings;
    std::deque<Traits> mTraits;
    std::deque<Compound> mCompounds;
    std::vector<Later> mLater;
    bool mHasMetOpenList = false;
    int mDepth = 0;
    std::size_t mElementCount = 0;
};

}  // namespace platform
