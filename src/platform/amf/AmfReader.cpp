#include "platform/amf/AmfReader.hpp"

#include <utility>

#include "platform/amf/IExternalizable.hpp"
#include "platform/base/Numbers.hpp"

namespace platform {

using namespace amf;

namespace {

constexpr int MAX_DEPTH = 256;
// Elements take more memory than bytes: without a limit, a small file could fill the memory.
constexpr std::size_t MAX_ELEMENTS = 4'000'000;

}  // namespace

AmfReader::Nesting::Nesting(AmfReader& reader) : mDepth(reader.mDepth) {
    if (++mDepth > MAX_DEPTH) reader.mBytes.Fail();
}

void AmfReader::StartTables() {
    mCounts = {};
    mStrings.clear();
    mTraits.clear();
    mCompounds.clear();
    mLater.clear();
    mHasMetOpenList = false;
}

bool AmfReader::FinishOne() {
    const Cursor end = Here();
    for (std::size_t i = 0; i < mLater.size() && !mHasMetOpenList; ++i) {
        const Later later = mLater[i];
        GoTo(later.start);
        later.field->operations->read(*this, later.field->Of(*later.record));
    }
    GoTo(end);
    if (mHasMetOpenList) mBytes.Fail();  // a list that contains itself
    return !mBytes.HasFailed();
}

AmfReader::Cursor AmfReader::Here() const {
    Cursor here = mCounts;
    here.position = mBytes.Position();
    return here;
}

AmfReader::Cursor AmfReader::BeforeMarker() const {
    Cursor start = Here();
    --start.position;
    return start;
}

void AmfReader::GoTo(const Cursor& cursor) {
    mCounts = cursor;
    mBytes.GoTo(cursor.position);
}

std::uint32_t AmfReader::Begin(const Cursor& start) {
    if (mCounts.compounds == mCompounds.size()) mCompounds.push_back({.place = start});
    return mCounts.compounds++;
}

void AmfReader::End(std::uint32_t index) {
    Compound& compound = mCompounds[index];
    if (compound.value.HasValue()) compound.place = Here();
    compound.isComplete = true;
}

bool AmfReader::CanReadAgain(std::uint32_t index) {
    if (index >= mCompounds.size()) {
        mBytes.Fail();
        return false;
    }
    if (mCompounds[index].isComplete) return true;
    mHasMetOpenList = true;
    return false;
}

std::uint32_t AmfReader::ReadUint29() {
    std::uint32_t value = 0;
    for (int i = 0; i < 3; ++i) {
        const std::uint8_t byte = mBytes.ReadByte();
        value = value << 7 | (byte & 0x7F);
        if (byte < 0x80) return value;
    }
    return value << 8 | mBytes.ReadByte();
}

std::string_view AmfReader::ReadString() {
    const std::uint32_t header = ReadUint29();
    if (mBytes.HasFailed()) return {};  // which ends every list of names
    if (IsReference(header)) {
        if (header >> 1 < mStrings.size()) return mStrings[header >> 1];
        mBytes.Fail();
        return {};
    }
    const std::string_view text = mBytes.ReadChars(header >> 1);
    if (text.empty()) return text;  // never referred to
    if (mCounts.strings == mStrings.size()) mStrings.push_back(text);
    ++mCounts.strings;
    return text;
}

std::size_t AmfReader::TakeCount(std::uint32_t count, std::size_t bytesEach) {
    mElementCount += count;
    if (count <= mBytes.Remaining() / bytesEach && mElementCount <= MAX_ELEMENTS) return count;
    mBytes.Fail();
    return 0;
}

bool AmfReader::SkipNull() {
    if (mBytes.Remaining() == 0 || std::to_integer<std::uint8_t>(*mBytes.Position()) > NULL_VALUE) return false;
    mBytes.ReadByte();
    return true;
}

bool AmfReader::ReadBool() {
    const std::uint8_t marker = mBytes.ReadByte();
    if (marker == TRUE_VALUE || marker == FALSE_VALUE) return marker == TRUE_VALUE;
    return ReadAfter(marker).ToBool();
}

std::int32_t AmfReader::ReadInt() {
    const std::uint8_t marker = mBytes.ReadByte();
    if (marker == INTEGER) return static_cast<std::int32_t>(ReadUint29() << 3) >> 3;
    if (marker == DOUBLE) return ToInt32(mBytes.ReadDouble());
    return ReadAfter(marker).ToInt();
}

double AmfReader::ReadNumber() {
    const std::uint8_t marker = mBytes.ReadByte();
    if (marker == DOUBLE) return mBytes.ReadDouble();
    return ReadAfter(marker).ToNumber();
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
    return ToRecord(ReadAfter(mBytes.ReadByte(), &expected), expected);
}

Value AmfReader::ReadAfter(std::uint8_t marker, const RecordType* expected) {
    switch (marker) {
        case UNDEFINED: return {};
        case NULL_VALUE: return nullptr;
        case FALSE_VALUE: return false;
        case TRUE_VALUE: return true;
        case INTEGER: return static_cast<std::int32_t>(ReadUint29() << 3) >> 3;
        case DOUBLE: return mBytes.ReadDouble();
        case STRING: return std::string(ReadString());
        default: return ReadCompound(marker, expected);
    }
}

Value AmfReader::ReadCompound(std::uint8_t marker, const RecordType* expected) {
    const Cursor start = BeforeMarker();
    const std::uint32_t header = ReadUint29();
    if (IsReference(header)) return ReadReference(header >> 1);

    const Nesting nesting(*this);
    const std::uint32_t index = Begin(start);
    if (HasValue(index)) {  // inside a list that is read again
        const Compound& known = mCompounds[index];
        if (known.isComplete)
            GoTo(known.place);
        else
            mBytes.Fail();
        return known.value;
    }
    Value value = ReadContent(marker, header >> 1, index, expected);
    // What refers to a list that is not yet whole is read again later.
    if (mHasMetOpenList) mCompounds[index] = {.place = start};
    End(index);
    return value;
}

Value AmfReader::ReadReference(std::uint32_t index) {
    if (HasValue(index)) return mCompounds[index].value;
    Value value;
    ReadAgain(index, [&] { value = ReadValue(); });
    return value;
}

// What can contain itself is kept in the table before its content is read.
Value AmfReader::ReadContent(std::uint8_t marker, std::uint32_t header, std::uint32_t index,
                             const RecordType* expected) {
    switch (marker) {
        case XML_DOCUMENT:
        case XML: return Keep(index, XmlText{std::string(mBytes.ReadChars(header)), marker == XML_DOCUMENT});
        case DATE: return Keep(index, Date{mBytes.ReadDouble()});
        case BYTE_ARRAY: {
            const auto bytes = mBytes.ReadBytes(header);
            return Keep(index, std::make_shared<ByteArray>(bytes.begin(), bytes.end()));
        }
        case ARRAY: return ReadArray(header, index);
        case OBJECT: return ReadObject(header, index, expected);
        case VECTOR_INT:
        case VECTOR_UINT:
        case VECTOR_DOUBLE:
        case VECTOR_OBJECT: return ReadVector(marker, header, index);
        case DICTIONARY: return ReadDictionary(header, index);
        default: mBytes.Fail(); return {};
    }
}

Value AmfReader::ReadArray(std::uint32_t givenCount, std::uint32_t index) {
    const auto array = Keep(index, std::make_shared<ValueArray>());
    const std::size_t count = TakeCount(givenCount);
    for (auto name = ReadString(); !name.empty(); name = ReadString())
        array->named.emplace_back(name, ReadValue());
    array->elements.reserve(count);
    for (std::size_t i = 0; i < count && !mBytes.HasFailed(); ++i) array->elements.push_back(ReadValue());
    return array;
}

Value AmfReader::ReadVector(std::uint8_t marker, std::uint32_t givenCount, std::uint32_t index) {
    const auto vector = Keep(index, std::make_shared<ValueVector>());
    vector->isFixed = mBytes.ReadByte() != 0;
    const auto read = [&]<class Element>(std::size_t bytesEach, Element readElement) {
        std::vector<decltype(readElement())> elements;
        const std::size_t count = TakeCount(givenCount, bytesEach);
        elements.reserve(count);
        for (std::size_t i = 0; i < count && !mBytes.HasFailed(); ++i) elements.push_back(readElement());
        vector->elements = std::move(elements);
    };
    switch (marker) {
        case VECTOR_INT: read(4, [this] { return mBytes.ReadInt32(); }); break;
        case VECTOR_UINT: read(4, [this] { return mBytes.ReadUint32(); }); break;
        case VECTOR_DOUBLE: read(8, [this] { return mBytes.ReadDouble(); }); break;
        default:
            vector->typeName = ReadString();
            read(1, [this] { return ReadValue(); });
    }
    return vector;
}

Value AmfReader::ReadDictionary(std::uint32_t givenCount, std::uint32_t index) {
    const auto dictionary = Keep(index, std::make_shared<ValueDictionary>());
    dictionary->hasWeakKeys = mBytes.ReadByte() != 0;
    const std::size_t count = TakeCount(givenCount, 2);
    dictionary->entries.reserve(count);
    for (std::size_t i = 0; i < count && !mBytes.HasFailed(); ++i) {
        Value key = ReadValue();
        dictionary->entries.emplace_back(std::move(key), ReadValue());
    }
    return dictionary;
}

Value AmfReader::ReadObject(std::uint32_t header, std::uint32_t index, const RecordType* expected) {
    Traits& traits = ReadTraits(header);
    auto record = traits.type ? traits.type->Create() : expected ? expected->Create() : nullptr;
    if (traits.isExternalizable) {
        // Its length is known to its own class only.
        auto* const content = dynamic_cast<IExternalizable*>(record.get());
        if (!content) {
            mBytes.Fail();
            return {};
        }
        Keep(index, record);
        content->ReadExternal(*this);
        return record;
    }
    if (!record) return ReadUnknownObject(traits, index);
    Keep(index, record);
    ReadMembers(traits, record);
    return record;
}

AmfReader::Traits& AmfReader::ReadTraits(std::uint32_t header) {
    static Traits none;
    if (IsReference(header)) {
        if (header >> 1 < mTraits.size()) return mTraits[header >> 1];
        mBytes.Fail();
        return none;
    }
    Traits traits{.alias = ReadString(), .isDynamic = (header & 4) != 0, .isExternalizable = (header & 2) != 0};
    const std::size_t count = TakeCount(header >> 3);
    traits.names.reserve(count);
    for (std::size_t i = 0; i < count; ++i) traits.names.push_back(ReadString());
    const std::uint32_t index = mCounts.traits++;
    if (index == mTraits.size()) {
        traits.type = RecordRegistry::Find(traits.alias);
        mTraits.push_back(std::move(traits));
    }
    return mTraits[index];
}

Value AmfReader::ReadUnknownObject(const Traits& traits, std::uint32_t index) {
    const auto object = Keep(index, std::make_shared<ValueObject>());
    object->alias = traits.alias;
    object->sealedCount = traits.names.size();
    object->isDynamic = traits.isDynamic;
    for (const std::string_view name : traits.names) object->members.emplace_back(name, ReadValue());
    if (!traits.isDynamic) return object;
    for (auto name = ReadString(); !name.empty(); name = ReadString())
        object->members.emplace_back(name, ReadValue());
    return object;
}

const AmfReader::Traits::Fields& AmfReader::FieldsFor(Traits& traits, const RecordType& type) {
    const auto [found, isNew] = traits.fields.try_emplace(&type);
    if (isNew)
        for (const std::string_view name : traits.names) found->second.push_back(type.FindField(name));
    return found->second;
}

void AmfReader::ReadMembers(Traits& traits, const std::shared_ptr<Record>& record) {
    const RecordType& type = record->GetRecordType();
    for (const Field* const field : FieldsFor(traits, type)) ReadMember(record, field);
    if (!traits.isDynamic) return;
    for (auto name = ReadString(); !name.empty(); name = ReadString()) ReadMember(record, type.FindField(name));
}

void AmfReader::ReadMember(const std::shared_ptr<Record>& record, const Field* field) {
    if (!field) {
        ReadValue();
        return;
    }
    const Cursor start = Here();
    field->operations->read(*this, field->Of(*record));
    if (std::exchange(mHasMetOpenList, false)) mLater.push_back({record, field, start});
}

}  // namespace platform
