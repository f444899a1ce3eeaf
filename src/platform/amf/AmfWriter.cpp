/*
 * Turns values into AMF3 bytes, appended to one buffer. A compound value puts down a marker byte,
 * then WriteReference either points back to an earlier copy or lets length and content follow,
 * with nested values coming back through WriteValue or WriteRecord. Texts, traits and objects are
 * numbered separately in order of appearance. A reader rebuilds these numbers by counting, so
 * whatever takes an index must take it at the same point, even if nothing ever refers to it.
 */
#include "platform/amf/AmfWriter.hpp"

#include <stdexcept>

#include "platform/amf/AmfFormat.hpp"
#include "platform/amf/IExternalizable.hpp"

namespace platform {

using namespace amf;

namespace {

constexpr std::uint32_t INLINE = 1;
constexpr std::uint32_t MAX_UINT29 = 0x1FFFFFFF;

// Flags of an object's head, above those that say that object and traits stand here.
constexpr std::uint32_t TRAITS_INLINE = 3;
constexpr std::uint32_t EXTERNALIZABLE = 4;
constexpr std::uint32_t DYNAMIC = 8;

}  // namespace

// Indexes start at 0 again for each top-level value, while the bytes already written stay. The
// depth needs no reset, since Nesting takes it back even when an exception passes through.
void AmfWriter::StartTables() {
    mStrings.clear();
    mTraits.clear();
    mObjects.clear();
    mTraitsCount = 0;
    mObjectCount = 0;
}

// Seven bits go into each byte, highest first, and the top bit says that another byte follows. A
// fourth byte has no need of that bit and carries eight, which gives 29 in all. So 0x4000 becomes
// 81 80 00, and 0x200000 becomes 80 C0 80 00.
void AmfWriter::WriteUint29(std::uint32_t value) {
    if (value > MAX_UINT29) throw std::length_error("A value is too large for AMF3");
    if (value >= 0x200000) {
        mBytes.WriteByte(static_cast<std::uint8_t>(value >> 22 | 0x80));
        mBytes.WriteByte(static_cast<std::uint8_t>(value >> 15 | 0x80));
        mBytes.WriteByte(static_cast<std::uint8_t>(value >> 8 | 0x80));
        mBytes.WriteByte(static_cast<std::uint8_t>(value));
        return;
    }
    if (value >= 0x4000) mBytes.WriteByte(static_cast<std::uint8_t>(value >> 14 | 0x80));
    if (value >= 0x80) mBytes.WriteByte(static_cast<std::uint8_t>(value >> 7 | 0x80));
    mBytes.WriteByte(static_cast<std::uint8_t>(value & 0x7F));
}

// The lowest bit tells a length (1) from a reference (0), which leaves 28 bits for the length
// itself: 5 is written as 11.
void AmfWriter::WriteLength(std::size_t length) {
    if (length > MAX_UINT29 >> 1) throw std::length_error("A value is too large for AMF3");
    WriteUint29(static_cast<std::uint32_t>(length) << 1 | INLINE);
}

void AmfWriter::WriteString(std::string_view text) {
    if (!text.empty()) {  // the empty text is never referred to
        // The size is taken before the insertion, so the first text gets index 0. The key is only
        // a view, which is why the characters must outlive the value. A repeat of text 3 is
        // written as 6.
        const auto [known, isNew] = mStrings.try_emplace(text, static_cast<std::uint32_t>(mStrings.size()));
        if (!isNew) return WriteUint29(known->second << 1);
    }
    WriteLength(text.size());
    mBytes.WriteChars(text);
}

// Without an identity the object still uses up an index but can't be found again, so mObjectCount
// may run ahead of the size of mObjects. The depth is checked only for new objects, as a reference
// opens no further level.
bool AmfWriter::WriteReference(const void* identity) {
    const std::uint32_t index = mObjectCount;
    if (identity) {
        const auto [known, isNew] = mObjects.try_emplace(identity, index);
        if (!isNew) {
            WriteUint29(known->second << 1);
            return true;
        }
    }
    if (mDepth == MAX_DEPTH) throw std::length_error("A value is nested too deep for AMF3");
    ++mObjectCount;
    return false;
}

void AmfWriter::WriteNull() { mBytes.WriteByte(NULL_VALUE); }
void AmfWriter::WriteBool(bool value) { mBytes.WriteByte(value ? TRUE_VALUE : FALSE_VALUE); }

void AmfWriter::WriteInt(std::int32_t value) {
    if (value < MIN_INTEGER || value > MAX_INTEGER) return WriteNumber(value);
    mBytes.WriteByte(INTEGER);
    // The mask keeps the low 29 bits of the two's complement, so -1 becomes 0x1FFFFFFF and is
    // written as FF FF FF FF.
    WriteUint29(static_cast<std::uint32_t>(value) & MAX_UINT29);
}

void AmfWriter::WriteNumber(double value) {
    mBytes.WriteByte(DOUBLE);
    mBytes.WriteDouble(value);
}

void AmfWriter::WriteText(std::string_view text) {
    mBytes.WriteByte(STRING);
    WriteString(text);
}

void AmfWriter::WriteDate(Date date) {
    mBytes.WriteByte(DATE);
    // The result can be ignored, because without an identity it is always false. The call is there
    // to count the date among the objects; without it, later references would be off by one.
    WriteReference(nullptr);
    WriteUint29(INLINE);
    mBytes.WriteDouble(date.time);
}

void AmfWriter::WriteBytes(const ByteArray& bytes) {
    mBytes.WriteByte(BYTE_ARRAY);
    WriteReference(nullptr);
    WriteLength(bytes.size());
    mBytes.WriteBytes(bytes);
}

void AmfWriter::BeginList(std::size_t count) {
    mBytes.WriteByte(ARRAY);
    WriteReference(nullptr);
    WriteLength(count);
    WriteString("");  // the list has no named values
}

void AmfWriter::BeginDictionary(std::size_t count) {
    mBytes.WriteByte(DICTIONARY);
    WriteReference(nullptr);
    WriteLength(count);
    mBytes.WriteByte(false);  // the dictionary's keys are not weak
}

bool AmfWriter::WriteTraitsReference(const void* identity, std::uint32_t flags) {
    // The index comes from the counter and not from the table's size, since some traits are
    // counted without being entered. New traits carry their flags above the bits 11. Known ones
    // carry their index above 01, so index 2 is written as 9.
    const auto [known, isNew] = mTraits.try_emplace(identity, mTraitsCount);
    if (isNew) ++mTraitsCount;
    WriteUint29(isNew ? flags | TRAITS_INLINE : known->second << 2 | INLINE);
    return !isNew;
}

void AmfWriter::WriteRecord(const Record* record) {
    if (!record) return WriteNull();
    mBytes.WriteByte(OBJECT);
    if (WriteReference(record)) return;
    const Nesting nesting(*this);
    const RecordType& type = record->GetRecordType();
    if (type.IsExternalizable()) {
        // The alias goes out only with new traits. The record then writes its content through this
        // same writer, sharing its tables; a type marked externalizable whose record lacks the
        // interface ends in std::bad_cast.
        if (!WriteTraitsReference(&type, EXTERNALIZABLE)) WriteString(type.Alias());
        dynamic_cast<const IExternalizable&>(*record).WriteExternal(*this);
        return;
    }
    const auto fields = type.Fields();
    // The number of fields stands above the four flag bits: three fields give 48 | 3 = 51. The
    // names are written once per type, and the values below must follow in the same order.
    if (!WriteTraitsReference(&type, static_cast<std::uint32_t>(fields.size()) << 4)) {
        WriteString(type.Alias());
        for (const Field& field : fields) WriteString(field.name);
    }
    for (const Field& field : fields) field.operations->write(*this, field.Of(*record));
}

void AmfWriter::WriteValue(const Value& value) {
    std::visit([this](const auto& content) { Write(content); }, value.AsVariant());
}

void AmfWriter::Write(Undefined) { mBytes.WriteByte(UNDEFINED); }

void AmfWriter::Write(const std::shared_ptr<XmlText>& xml) {
    mBytes.WriteByte(xml->isDocument ? XML_DOCUMENT : amf::XML);
    if (WriteReference(xml.get())) return;
    // The text goes out directly and not through WriteString, because XML is counted among the
    // objects and must not take an index among the texts.
    WriteLength(xml->text.size());
    mBytes.WriteChars(xml->text);
}

void AmfWriter::Write(const std::shared_ptr<ByteArray>& bytes) {
    mBytes.WriteByte(BYTE_ARRAY);
    if (WriteReference(bytes.get())) return;
    WriteLength(bytes->size());
    mBytes.WriteBytes(*bytes);
}

void AmfWriter::WriteNamed(const std::vector<NamedValue>& named, std::size_t from) {
    for (std::size_t i = from; i < named.size(); ++i) {
        if (named[i].first.empty()) continue;  // the empty name ends the list
        WriteString(named[i].first);
        WriteValue(named[i].second);
    }
    // The empty name is the end mark, needed even when there was nothing to write.
    WriteString("");
}

void AmfWriter::Write(const std::shared_ptr<ValueArray>& array) {
    mBytes.WriteByte(ARRAY);
    if (WriteReference(array.get())) return;
    const Nesting nesting(*this);
    WriteLength(array->elements.size());
    WriteNamed(array->named);
    for (const Value& element : array->elements) WriteValue(element);
}

void AmfWriter::Write(const std::shared_ptr<ValueObject>& object) {
    mBytes.WriteByte(OBJECT);
    if (WriteReference(object.get())) return;
    const Nesting nesting(*this);
    const std::uint32_t flags = object->isDynamic ? DYNAMIC : 0;
    // Nameless objects without sealed members all share one traits entry, under the null key. It
    // is always dynamic, whatever isDynamic says, since their members travel as name and value
    // pairs.
    if (object->alias.empty() && object->sealedCount == 0) {
        if (!WriteTraitsReference(nullptr, flags | DYNAMIC)) WriteString("");
        return WriteNamed(object->members);
    }
    // These traits are written in full for every object, yet the reader numbers them, so they are
    // counted without an entry. Two sealed members on a dynamic object give 32 | 8 | 3 = 43.
    ++mTraitsCount;
    WriteUint29(static_cast<std::uint32_t>(object->sealedCount) << 4 | flags | TRAITS_INLINE);
    WriteString(object->alias);
    for (std::size_t i = 0; i < object->sealedCount; ++i) WriteString(object->members[i].first);
    for (std::size_t i = 0; i < object->sealedCount; ++i) WriteValue(object->members[i].second);
    if (object->isDynamic) WriteNamed(object->members, object->sealedCount);
}

void AmfWriter::Write(const std::shared_ptr<ValueVector>& vector) {
    // The marker follows from which alternative the variant holds, so the alternatives must stand
    // in the order of the markers, beginning with VECTOR_INT.
    const std::uint8_t marker = static_cast<std::uint8_t>(VECTOR_INT + vector->elements.index());
    mBytes.WriteByte(marker);
    if (WriteReference(vector.get())) return;
    const Nesting nesting(*this);
    std::visit([this](const auto& elements) { WriteLength(elements.size()); }, vector->elements);
    mBytes.WriteByte(vector->isFixed);
    if (marker == VECTOR_OBJECT) WriteString(vector->typeName);
    // Numbers are written bare, at their fixed width, since the vector's marker already tells
    // their type. Only elements of type Value bring markers of their own.
    struct ElementWriter {
        AmfWriter& writer;
        void operator()(std::int32_t element) const { writer.mBytes.WriteInt32(element); }
        void operator()(std::uint32_t element) const { writer.mBytes.WriteUint32(element); }
        void operator()(double element) const { writer.mBytes.WriteDouble(element); }
        void operator()(const Value& element) const { writer.WriteValue(element); }
    };
    const ElementWriter write{*this};
    std::visit(
        [&](const auto& elements) {
            for (const auto& element : elements) write(element);
        },
        vector->elements);
}

void AmfWriter::Write(const std::shared_ptr<ValueDictionary>& dictionary) {
    mBytes.WriteByte(DICTIONARY);
    if (WriteReference(dictionary.get())) return;
    const Nesting nesting(*this);
    WriteLength(dictionary->entries.size());
    mBytes.WriteByte(dictionary->hasWeakKeys);
    for (const auto& [key, value] : dictionary->entries) {
        WriteValue(key);
        WriteValue(value);
    }
}

}  // namespace platform
