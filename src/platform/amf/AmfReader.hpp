// Reads AMF3 from any bytes. Data that is broken, nested too deep or unreasonably large fails as a whole.
//
// Most callers use `ReadAmf` (platform/amf/Amf.hpp). Typed objects whose alias is registered become their
// records, filled directly. An object of no known class becomes the record that its member expects, else a
// `ValueObject`. Members that a record lacks are passed over; members that the data lacks keep their value.
#pragma once

#include <boost/container/deque.hpp>
#include <boost/container/flat_map.hpp>
#include <cstdint>
#include <deque>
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
    bool ReadBool() {
        const std::uint8_t marker = mBytes.ReadByte();
        if (marker == amf::FALSE_VALUE || marker == amf::TRUE_VALUE) return marker == amf::TRUE_VALUE;
        return ReadAfter(marker).ToBool();
    }
    std::int32_t ReadInt() {
        const std::uint8_t marker = mBytes.ReadByte();
        return marker == amf::INTEGER ? ReadInt29() : ReadAfter(marker).ToInt();
    }
    double ReadNumber() {
        const std::uint8_t marker = mBytes.ReadByte();
        return marker == amf::DOUBLE ? mBytes.ReadDouble() : ReadAfter(marker).ToNumber();
    }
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
            const Compound* const known = Refer(header >> 1);
            if (!known || !CanCopy(*known)) return;
            if (known->value.HasValue()) return assign(known->value);
            return ReadAgain(*known, [&] { ReadList(resize, readElement, assign); });
        }
        const Nesting nesting(*this);
        Compound& list = Begin(start);
        const std::size_t count = TakeCount(header >> 1);
        for (; !ReadString().empty(); Take(1)) ReadValue();  // named values, which lists don't have
        resize(count);
        for (std::size_t i = 0; i < count && !mBytes.HasFailed(); ++i) readElement(i);
        End(list);
    }

private:
    // A place in the data, with how long the reference tables are there.
    struct Cursor {
        std::uint32_t position = 0;  // in bytes
        std::uint32_t strings = 0;
        std::uint32_t traits = 0;
        std::uint32_t compounds = 0;
    };
    // A compound value that references may stand for. A list that went straight into a record's member has no
    // value here: a reference to it reads the list again, from its start.
    struct Compound {
        Value value;
        const RecordType* type =
            nullptr;               // of a record; asking the record for it each time would take longer
        Cursor place;              // the end of a complete value, or the start of a list that is read again
        std::uint32_t size = 0;    // in elements, of a copy of the value
        std::uint16_t height = 0;  // how many values hang below each other
        bool isComplete = false;
    };
    // Keeps its elements where they are while it grows.
    using Compounds =
        boost::container::deque<Compound, void,
                                boost::container::deque_options_t<boost::container::block_size<256>>>;
    // The class of an object, as the data describes it.
    struct Traits {
        // Where a member lies in the records of one type. It has no field when the type lacks it.
        struct Place {
            const Field* field;
            std::ptrdiff_t offset;  // from the record's start, the same in all records of the type
            PlainKind plainKind;
        };
        using Places = std::vector<Place>;

        std::string_view alias;
        std::vector<std::string_view> names;
        bool isDynamic = false;
        bool isExternalizable = false;
        const RecordType* type = nullptr;  // the record type that has this alias, if any
        boost::container::flat_map<const RecordType*, Places> places;  // by the type that the objects become
    };
    // A member that refers to a value which was still being read: the member is read again in the end.
    struct Later {
        std::shared_ptr<Record> record;
        const Field* field;
        Cursor start;
    };
    class Nesting {
    public:
        explicit Nesting(AmfReader& reader);
        ~Nesting();

    private:
        AmfReader& mReader;
        int mHeightBeside;
    };

    static bool IsReference(std::uint32_t header) { return (header & 1) == 0; }

    void StartTables();
    bool FinishOne();

    std::uint32_t ReadUint29() {
        const std::uint8_t first = mBytes.ReadByte();
        return first < 0x80 ? first : ReadLongUint29(first);
    }
    std::uint32_t ReadLongUint29(std::uint8_t first);
    std::int32_t ReadInt29() { return static_cast<std::int32_t>(ReadUint29() << 3) >> 3; }
    std::string_view ReadString();
    std::size_t TakeCount(std::uint32_t count, std::size_t bytesEach = 1);
    // Counts what takes memory, in elements.
    void Take(std::size_t elements) {
        mTaken += elements;
        mCopySize += elements;
        if (mTaken > amf::MAX_ELEMENTS) mBytes.Fail();
    }
    void TakeText(std::string_view text) { Take(text.size() / amf::BYTES_OF_ELEMENT); }

    Cursor Here() const;
    Cursor BeforeMarker() const;
    void GoTo(const Cursor& cursor);
    // Fails and gives null for a reference to nothing, or when references repeat or chain up too much.
    const Compound* Refer(std::uint32_t index);
    Compound& Begin(const Cursor& start);
    void End(Compound& compound);

    // False while the compound is still being read; then the value around it is read again later.
    bool CanCopy(const Compound& compound);
    template <class ReadFunction>
    void ReadAgain(const Compound& list, ReadFunction read) {
        const Cursor back = Here();
        const Nesting nesting(*this);
        GoTo(list.place);
        read();
        GoTo(back);
    }

    Value ReadAfter(std::uint8_t marker);
    const Compound& ReadCompound(std::uint8_t marker, const RecordType* expected = nullptr);
    const Compound& ReadReference(std::uint32_t index);
    void ReadContent(std::uint8_t marker, std::uint32_t header, Compound& compound,
                     const RecordType* expected);
    void ReadArray(std::uint32_t count, Value& value);
    void ReadVector(std::uint8_t marker, std::uint32_t count, Value& value);
    void ReadDictionary(std::uint32_t count, Value& value);
    void ReadObject(std::uint32_t header, Compound& compound, const RecordType* expected);
    void ReadUnknownObject(const Traits& traits, Value& value);
    Traits& ReadTraits(std::uint32_t header);
    static const Traits::Places& PlacesIn(Record& record, const RecordType& type, Traits& traits);
    void ReadMembers(Traits& traits, const RecordType& type, const std::shared_ptr<Record>& record);
    bool ReadPlain(PlainKind kind, std::byte* member);
    void ReadMember(const std::shared_ptr<Record>& record, const Field* field, void* member);

    ByteReader mBytes;
    Cursor mCounts;  // how long the reference tables are now; the position is kept by `mBytes` alone
    std::vector<std::string_view> mStrings;
    std::deque<Traits> mTraits;
    Compounds mCompounds;
    std::vector<Later> mLater;
    bool mHasMetOpen = false;  // a reference asked for a copy of a value that was still being read
    int mDepth = 0;
    int mHeight = 0;  // the longest chain of values within the value that is being read
    std::size_t mTaken = 0;
    // What the value that is being read takes, in elements, without the content of objects: these are shared
    // and never copied.
    std::size_t mCopySize = 0;
};

}  // namespace platform
