/*
 * Turns AMF3 bytes into values and records in one pass, and goes back only where a reference needs
 * it. Each compound value gets its place in the reference table before its content is read, so
 * that the content can refer to it. A reference shares the finished value, or reads a list again
 * that went straight into a member. If that list is still open, the member is noted, and
 * `FinishOne` reads it when all else is complete. Broken data only marks `mBytes` as failed; the
 * loops look at that mark, and `FinishOne` turns it into the result.
 */
#include "platform/amf/AmfReader.hpp"

#include <algorithm>
#include <cstring>
#include <utility>

#include "platform/amf/IExternalizable.hpp"
#include "platform/base/Numbers.hpp"

namespace platform {

using namespace amf;

// The height starts at 0 for the value within, while that of its neighbours is kept aside.
AmfReader::Nesting::Nesting(AmfReader& reader)
    : mReader(reader), mHeightBeside(std::exchange(reader.mHeight, 0)) {
    if (++mReader.mDepth > MAX_DEPTH) mReader.mBytes.Fail();
}

AmfReader::Nesting::~Nesting() {
    --mReader.mDepth;
    // The longest chain wins. If a list's first element has height 2 and its second holds a chain
    // of 3, this gives max(2, 3 + 1) = 4 for the list's content.
    mReader.mHeight = std::max(mHeightBeside, mReader.mHeight + 1);
}

// `mTaken` isn't reset here: the limit of elements holds for all values that one reader reads, not
// for each.
void AmfReader::StartTables() {
    mCounts = {};
    mStrings.clear();
    mTraits.clear();
    mCompounds.clear();
    mLater.clear();
    mHasMetOpen = false;
}

bool AmfReader::FinishOne() {
    const Cursor end = Here();
    for (std::size_t i = 0; i < mLater.size() && !mHasMetOpen; ++i) {
        // Goes by index and copies the entry, as the reading below may come to `ReadMember`, which
        // can add to `mLater` and so move its entries.
        const Later later = mLater[i];
        GoTo(later.start);
        later.field->operations->read(*this, later.field->Of(*later.record));
    }
    // The second readings have left the position somewhere within the value; the next value starts
    // behind it.
    GoTo(end);
    if (mHasMetOpen) mBytes.Fail();  // a list that contains itself
    if (!mBytes.HasFailed()) return true;
    for (const Compound& compound : mCompounds)
        TakeContent(compound.value);  // frees values that hold one another, as nobody gets them
    return false;
}

AmfReader::Cursor AmfReader::Here() const {
    Cursor here = mCounts;
    here.position = static_cast<std::uint32_t>(mBytes.Position());
    return here;
}

// Right only while the marker, a single byte, is the last thing that was read.
AmfReader::Cursor AmfReader::BeforeMarker() const {
    Cursor start = Here();
    --start.position;
    return start;
}

// Only the counts go back; the tables keep their entries. So what is read again finds its old
// index and isn't added twice.
void AmfReader::GoTo(const Cursor& cursor) {
    mCounts = cursor;
    mBytes.GoTo(cursor.position);
}

const AmfReader::Compound* AmfReader::Refer(std::uint32_t index) {
    const Compound* const known = index < mCompounds.size() ? &mCompounds[index] : nullptr;
    if (known) {
        Take(known->size);  // a reference counts like the value it stands for, as readers may copy that
        // A few bytes of references can stand for very much data. So how much they may repeat depends on the
        // size of the whole data.
        constexpr std::size_t ALWAYS_ALLOWED = 200'000, ALLOWED_PER_BYTE = 32;
        // Data of 1,000 bytes may take 200,000 + 32 * 1,000 = 232,000 elements before a reference
        // fails. From 118,750 bytes on, `MAX_ELEMENTS` is the tighter limit.
        const std::size_t size = mBytes.Position() + mBytes.Remaining();
        if (mTaken > ALWAYS_ALLOWED + ALLOWED_PER_BYTE * size) mBytes.Fail();
        // In a list of objects that each refer to the one before, the data is nested no deeper
        // with each object, but the chain of owners grows by one. The depth can't show that, so
        // the height of the target counts here.
        mHeight = std::max<int>(mHeight, known->height);
    }
    if (known && mHeight <= MAX_HEIGHT) return known;
    mBytes.Fail();
    return nullptr;
}

AmfReader::Compound& AmfReader::Begin(const Cursor& start) {
    Take(1);
    // The index is taken before the content is read, as an outer value stands before its inner
    // ones: in a list of two lists, the outer has index 0, the inner ones 1 and 2. In a second
    // reading, the entry of that index exists already and is given back as it is.
    const std::uint32_t index = mCounts.compounds++;
    if (index < mCompounds.size()) return mCompounds[index];
    Compound& compound = mCompounds.emplace_back();
    compound.place = start;
    return compound;
}

void AmfReader::End(Compound& compound) {
    // A value that is kept can be jumped over later, so its place becomes its end, along with the
    // table lengths there. A list without a value keeps its start, from which it is read again.
    if (compound.value.HasValue()) compound.place = Here();
    compound.height = static_cast<std::uint16_t>(mHeight + 1);
    compound.isComplete = true;
}

bool AmfReader::CanCopy(const Compound& compound) {
    // The flag travels up to the nearest `ReadMember`, which notes its member for a second
    // reading.
    if (!compound.isComplete) mHasMetOpen = true;
    return compound.isComplete;
}

// The first three bytes give 7 bits each, and their top bit says that another follows; the fourth
// gives all 8, which makes 29. The bytes 0x81 0x00 give 1 << 7 | 0 = 128.
std::uint32_t AmfReader::ReadLongUint29(std::uint8_t first) {
    std::uint32_t value = first & 0x7F;
    for (int i = 0; i < 2; ++i) {
        const std::uint8_t byte = mBytes.ReadByte();
        value = value << 7 | (byte & 0x7F);
        if (byte < 0x80) return value;
    }
    return value << 8 | mBytes.ReadByte();
}

std::string_view AmfReader::ReadString() {
    const std::uint32_t header = ReadUint29();
    if (mBytes.HasFailed()) return {};  // an empty name ends every list of names
    if (IsReference(header)) {
        if (header >> 1 < mStrings.size()) {
            TakeText(mStrings[header >> 1]);
            return mStrings[header >> 1];
        }
        mBytes.Fail();
        return {};
    }
    const std::string_view text = mBytes.ReadChars(header >> 1);
    TakeText(text);
    if (text.empty()) return text;  // the empty text is never referred to
    // In a second reading, the text is in the table already, and only the count moves on.
    if (mCounts.strings == mStrings.size()) mStrings.push_back(text);
    ++mCounts.strings;
    return text;
}

std::size_t AmfReader::TakeCount(std::uint32_t count, std::size_t bytesEach) {
    // Callers reserve memory by this count, so it is checked against the bytes that are left
    // first. With 20 bytes left and 8 for each element, 2 pass and 3 fail. Dividing, unlike
    // multiplying, can't overflow.
    if (count > mBytes.Remaining() / bytesEach) mBytes.Fail();
    Take(count);
    return mBytes.HasFailed() ? 0 : count;
}

bool AmfReader::SkipNull() {
    // Relies on the order of the markers: undefined and null are the two lowest.
    if (mBytes.PeekByte() > NULL_VALUE) return false;
    mBytes.ReadByte();
    return true;
}

void AmfReader::ReadText(std::string& text) {
    const std::uint8_t marker = mBytes.ReadByte();
    if (marker == STRING)
        text = ReadString();
    else
        text = ReadAfter(marker).ToText();
}

Value AmfReader::ReadValue() { return ReadAfter(mBytes.ReadByte()); }

std::shared_ptr<Record> AmfReader::ReadRecord(const RecordType& expected) {
    const std::uint8_t marker = mBytes.ReadByte();
    if (marker != OBJECT) return ToRecord(ReadAfter(marker), expected);
    const Compound& object = ReadCompound(marker, &expected);
    // A record is shared, not copied, so it may be handed out while its members are still being
    // read. That is how records can refer to each other in a circle.
    if (object.type && object.type->IsA(expected)) return *object.value.TryGet<std::shared_ptr<Record>>();
    // A conversion needs the whole content, so an object that is still open has to wait.
    return CanCopy(object) ? ToRecord(object.value, expected) : nullptr;
}

Value AmfReader::ReadAfter(std::uint8_t marker) {
    switch (marker) {
        case UNDEFINED:
            return {};
        case NULL_VALUE:
            return nullptr;
        case FALSE_VALUE:
            return false;
        case TRUE_VALUE:
            return true;
        case INTEGER:
            return ReadInt29();
        case DOUBLE:
            return mBytes.ReadDouble();
        case STRING:
            return std::string(ReadString());
        default:
            return ReadCompound(marker).value;
    }
}

const AmfReader::Compound& AmfReader::ReadCompound(std::uint8_t marker, const RecordType* expected) {
    const Cursor start = BeforeMarker();
    const std::uint32_t header = ReadUint29();
    if (IsReference(header)) return ReadReference(header >> 1);

    // Must outlive `End`: the height is that of this value alone until the destructor joins it
    // with its neighbours'.
    const Nesting nesting(*this);
    Compound& compound = Begin(start);
    if (!compound.value.HasValue()) {
        const std::size_t copySizeBefore = mCopySize;
        // Finds out whether this value itself meets an open one; what was met before it is added
        // again below.
        const bool hadMetOpen = std::exchange(mHasMetOpen, false);
        ReadContent(marker, header >> 1, compound, expected);
        // References to an object share it, so its content costs them nothing. An array of three
        // integers gets the size 3, an object 0.
        if (marker == OBJECT) mCopySize = copySizeBefore;
        const auto size = static_cast<std::uint32_t>(mCopySize - copySizeBefore);
        // This value has no whole copy yet, so a reference to it will read it again.
        if (mHasMetOpen) compound = {.place = start};
        mHasMetOpen |= hadMetOpen;
        compound.size = size;
        End(compound);
    } else if (compound.isComplete) {  // already known, as the list around it is read for the second time
        Take(compound.size);
        // The destructor of `nesting` adds the 1 again, so the value counts with the same height
        // as in its first reading.
        mHeight = compound.height - 1;
        GoTo(compound.place);
    } else {
        mBytes.Fail();
    }
    return compound;
}

const AmfReader::Compound& AmfReader::ReadReference(std::uint32_t index) {
    // Stands for the target of a broken reference: it has no value and isn't complete.
    static const Compound none;
    const Compound* const known = Refer(index);
    if (!known) return none;
    // The start's count of compounds is this list's own index, so the second reading fills this
    // very entry. Later references then find the value here, unless the list met an open one
    // again.
    if (!known->value.HasValue() && CanCopy(*known)) ReadAgain(*known, [this] { ReadValue(); });
    return *known;
}

// What can contain itself becomes the value before its content is read.
void AmfReader::ReadContent(std::uint8_t marker, std::uint32_t header, Compound& compound,
                            const RecordType* expected) {
    Value& value = compound.value;
    switch (marker) {
        case XML_DOCUMENT:
        case XML:
            // A text of 640 bytes counts as 10 elements, on top of the one that `Begin` takes for
            // the value.
            Take(header / BYTES_OF_ELEMENT);
            value = std::make_shared<XmlText>(
                XmlText{std::string(mBytes.ReadChars(header)), marker == XML_DOCUMENT});
            break;
        case DATE:
            value = Date{mBytes.ReadDouble()};
            break;
        case BYTE_ARRAY: {
            Take(header / BYTES_OF_ELEMENT);
            const auto bytes = mBytes.ReadBytes(header);
            value = std::make_shared<ByteArray>(bytes.begin(), bytes.end());
            break;
        }
        case ARRAY:
            ReadArray(header, value);
            break;
        case OBJECT:
            ReadObject(header, compound, expected);
            break;
        case VECTOR_INT:
        case VECTOR_UINT:
        case VECTOR_DOUBLE:
        case VECTOR_OBJECT:
            ReadVector(marker, header, value);
            break;
        case DICTIONARY:
            ReadDictionary(header, value);
            break;
        default:
            mBytes.Fail();
    }
}

void AmfReader::ReadArray(std::uint32_t givenCount, Value& value) {
    const auto array = std::make_shared<ValueArray>();
    value = array;
    const std::size_t count = TakeCount(givenCount);
    // The count comes first in the data, but the named values stand before the elements, and an
    // empty name ends them.
    for (auto name = ReadString(); !name.empty(); name = ReadString(), Take(1))
        array->named.emplace_back(name, ReadValue());
    array->elements.reserve(count);
    for (std::size_t i = 0; i < count && !mBytes.HasFailed(); ++i) array->elements.push_back(ReadValue());
}

void AmfReader::ReadVector(std::uint8_t marker, std::uint32_t givenCount, Value& value) {
    const auto vector = std::make_shared<ValueVector>();
    value = vector;
    vector->isFixed = mBytes.ReadByte() != 0;
    const auto read = [&]<class Element>(std::size_t bytesEach, Element readElement) {
        // The function that reads an element also decides the type of the list: integers, doubles
        // or values.
        std::vector<decltype(readElement())> elements;
        const std::size_t count = TakeCount(givenCount, bytesEach);
        elements.reserve(count);
        for (std::size_t i = 0; i < count && !mBytes.HasFailed(); ++i) elements.push_back(readElement());
        vector->elements = std::move(elements);
    };
    switch (marker) {
        case VECTOR_INT:
            read(4, [this] { return mBytes.ReadInt32(); });
            break;
        case VECTOR_UINT:
            read(4, [this] { return mBytes.ReadUint32(); });
            break;
        case VECTOR_DOUBLE:
            read(8, [this] { return mBytes.ReadDouble(); });
            break;
        default:
            // The type's name stands between the flag and the elements, so it has to be read
            // before them.
            vector->typeName = ReadString();
            read(1, [this] { return ReadValue(); });
    }
}

void AmfReader::ReadDictionary(std::uint32_t givenCount, Value& value) {
    const auto dictionary = std::make_shared<ValueDictionary>();
    value = dictionary;
    dictionary->hasWeakKeys = mBytes.ReadByte() != 0;
    // An entry takes at least two bytes, the markers of its key and its value.
    const std::size_t count = TakeCount(givenCount, 2);
    dictionary->entries.reserve(count);
    for (std::size_t i = 0; i < count && !mBytes.HasFailed(); ++i) {
        // Read in a statement of its own, as C++ doesn't fix the order in which arguments are
        // evaluated, and the key comes first in the data.
        Value key = ReadValue();
        dictionary->entries.emplace_back(std::move(key), ReadValue());
    }
}

void AmfReader::ReadObject(std::uint32_t header, Compound& compound, const RecordType* expected) {
    // The reference stays valid while members add traits of their own, as a deque that grows at
    // its end leaves its elements in place.
    Traits& traits = ReadTraits(header);
    // The alias decides if it is registered; what the member expects only fills the gap.
    const RecordType* const type = traits.type ? traits.type : expected;
    // Created before its members are read, so that they can refer back to it.
    if (type) compound.value = type->Create();
    const auto* const record = compound.value.TryGet<std::shared_ptr<Record>>();
    if (record) compound.type = type;
    if (traits.isExternalizable) {
        // Only the object's own class knows where its data ends.
        auto* const content = record ? dynamic_cast<IExternalizable*>(record->get()) : nullptr;
        if (content)
            content->ReadExternal(*this);
        else
            mBytes.Fail();
    } else if (record) {
        ReadMembers(traits, *type, *record);
    } else {
        ReadUnknownObject(traits, compound.value);
    }
}

// The caller has already removed the lowest bit of the header. Of the rest, bit 0 is set when the
// traits follow here, bit 1 for externalizable, bit 2 for dynamic, and the others count the names.
// So 21, or 10101 in binary, means dynamic traits with two names.
AmfReader::Traits& AmfReader::ReadTraits(std::uint32_t header) {
    static Traits none;
    if (IsReference(header)) {
        if (header >> 1 < mTraits.size()) return mTraits[header >> 1];
        mBytes.Fail();
        return none;
    }
    Traits traits{
        .alias = ReadString(), .isDynamic = (header & 4) != 0, .isExternalizable = (header & 2) != 0};
    const std::size_t count = TakeCount(header >> 3);
    traits.names.reserve(count);
    for (std::size_t i = 0; i < count; ++i) traits.names.push_back(ReadString());
    const std::uint32_t index = mCounts.traits++;
    // In a second reading, the names were read only to move the position and the count of strings
    // on; the first entry stays, with the places it has gathered.
    if (index == mTraits.size()) {
        traits.type = RecordRegistry::Find(traits.alias);
        mTraits.push_back(std::move(traits));
    }
    return mTraits[index];
}

void AmfReader::ReadUnknownObject(const Traits& traits, Value& value) {
    const auto object = std::make_shared<ValueObject>();
    value = object;
    object->alias = traits.alias;
    // Tells the members that come from the traits, which stand first, from the dynamic ones behind
    // them.
    object->sealedCount = traits.names.size();
    object->isDynamic = traits.isDynamic;
    TakeText(traits.alias);
    for (const std::string_view name : traits.names) {
        Take(1);
        TakeText(name);  // each object has a copy of the name
        if (mBytes.HasFailed()) return;
        object->members.emplace_back(name, ReadValue());
    }
    if (!traits.isDynamic) return;
    for (auto name = ReadString(); !name.empty(); name = ReadString(), Take(1))
        object->members.emplace_back(name, ReadValue());
}

// Looks the names up once for each pair of traits and type, and keeps offsets instead of
// addresses, so that the places found in the first record serve all later ones. A name without a
// field still gets a place, as its value has to be passed over in the data.
const AmfReader::Traits::Places& AmfReader::PlacesIn(Record& record, const RecordType& type, Traits& traits) {
    const auto [found, isNew] = traits.places.try_emplace(&type);
    if (isNew) {
        const auto* const start = reinterpret_cast<const std::byte*>(&record);
        for (const std::string_view name : traits.names) {
            const Field* const field = type.FindField(name);
            found->second.push_back({field,
                                     field ? static_cast<const std::byte*>(field->Of(record)) - start : 0,
                                     field ? field->operations->plainKind : PlainKind::NONE});
        }
    }
    return found->second;
}

void AmfReader::ReadMembers(Traits& traits, const RecordType& type, const std::shared_ptr<Record>& record) {
    auto* const start = reinterpret_cast<std::byte*>(record.get());
    for (const auto& [field, offset, plainKind] : PlacesIn(*record, type, traits))
        if (!ReadPlain(plainKind, start + offset)) ReadMember(record, field, start + offset);
    // Dynamic members bring their names along with each object, so there are no places to keep for
    // them.
    if (!traits.isDynamic) return;
    for (auto name = ReadString(); !name.empty(); name = ReadString()) {
        const Field* const field = type.FindField(name);
        ReadMember(record, field, field ? field->Of(*record) : nullptr);
    }
}

// False, with nothing read, when the data has another form than the member.
inline bool AmfReader::ReadPlain(PlainKind kind, std::byte* member) {
    const std::uint8_t marker = mBytes.PeekByte();
    const auto read = [this, member](auto readNumber) {
        mBytes.ReadByte();
        const auto number = readNumber();
        // Copies as many bytes as the number has, so a plain kind suits only members of exactly
        // that type.
        std::memcpy(member, &number, sizeof(number));
        return true;
    };
    if (kind == PlainKind::INT32 && marker == INTEGER) return read([this] { return ReadInt29(); });
    if (kind == PlainKind::REAL && marker == DOUBLE) return read([this] { return mBytes.ReadDouble(); });
    if (kind == PlainKind::FLAG && (marker == TRUE_VALUE || marker == FALSE_VALUE))
        return read([marker] { return marker == TRUE_VALUE; });
    return false;
}

void AmfReader::ReadMember(const std::shared_ptr<Record>& record, const Field* field, void* member) {
    // Markers up to `STRING` stand for values that contain no others and so can't meet an open
    // one; they need no note of where they start.
    if (field && mBytes.PeekByte() <= STRING) return field->operations->read(*this, member);
    const Cursor start = Here();
    const bool hadMetOpen = std::exchange(mHasMetOpen, false);
    if (field)
        field->operations->read(*this, member);
    else
        ReadValue();
    // Say a record's list holds a child, and a member of the child refers to that list. The list
    // is still open then, so the child's member is noted here with its start, and `FinishOne`
    // fills it. The flag goes back to its former state, as the values around the member needn't be
    // read again for this.
    if (std::exchange(mHasMetOpen, hadMetOpen) && field) mLater.push_back({record, field, start});
}

}  // namespace platform
