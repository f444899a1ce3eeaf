// Writes AMF3. Most callers use `WriteAmf` (platform/amf/Amf.hpp).
//
// Records travel under their alias, with all described members; a record without one travels as a nameless
// object. What is shared in memory is written once and referred to afterwards. What is too large for the
// format, or nested deeper than the reader goes, throws `std::length_error`.
#pragma once

#include <boost/unordered/unordered_flat_map.hpp>
#include <cstdint>
#include <memory>
#include <string_view>

#include "platform/data/ByteWriter.hpp"
#include "platform/record/Record.hpp"

namespace platform {

class AmfWriter {
public:
    // Writes one value, which has reference tables of its own, by a function that uses the operations below.
    template <class WriteFunction>
    void WriteOne(WriteFunction write) {
        StartTables();
        write();
    }
    const ByteArray& Bytes() const { return mBytes.Bytes(); }
    ByteArray Take() { return mBytes.Take(); }

    // Texts and shared objects must live until the value is written.
    void WriteNull();
    void WriteBool(bool value);
    void WriteInt(std::int32_t value);
    void WriteNumber(double value);
    void WriteText(std::string_view text);
    void WriteDate(Date date);
    void WriteBytes(const ByteArray& bytes);
    void WriteValue(const Value& value);
    void WriteRecord(const Record* record);

    // The function writes the elements.
    template <class WriteElements>
    void WriteList(std::size_t count, WriteElements writeElements) {
        BeginList(count);
        const Nesting nesting(*this);
        writeElements();
    }
    // The function writes keys and values in turn.
    template <class WriteEntries>
    void WriteDictionary(std::size_t count, WriteEntries writeEntries) {
        BeginDictionary(count);
        const Nesting nesting(*this);
        writeEntries();
    }

private:
    // Lives while the content of a compound value is written, and counts how deep values are nested.
    class Nesting {
    public:
        explicit Nesting(AmfWriter& writer) : mDepth(writer.mDepth) { ++mDepth; }
        ~Nesting() { --mDepth; }
        Nesting(const Nesting&) = delete;
        Nesting& operator=(const Nesting&) = delete;

    private:
        int& mDepth;
    };

    void StartTables();
    void BeginList(std::size_t count);
    void BeginDictionary(std::size_t count);
    void WriteUint29(std::uint32_t value);
    void WriteLength(std::size_t length);
    void WriteString(std::string_view text);
    // True when a reference to an object known already was written instead.
    bool WriteReference(const void* identity);
    bool WriteTraitsReference(const void* identity, std::uint32_t flags);
    void WriteNamed(const std::vector<NamedValue>& named, std::size_t from = 0);

    void Write(Undefined);
    void Write(std::nullptr_t) { WriteNull(); }
    void Write(bool value) { WriteBool(value); }
    void Write(std::int32_t value) { WriteInt(value); }
    void Write(double value) { WriteNumber(value); }
    void Write(const std::string& value) { WriteText(value); }
    void Write(const std::shared_ptr<XmlText>& xml);
    void Write(Date value) { WriteDate(value); }
    void Write(const std::shared_ptr<ValueArray>& array);
    void Write(const std::shared_ptr<ValueObject>& object);
    void Write(const std::shared_ptr<Record>& record) { WriteRecord(record.get()); }
    void Write(const std::shared_ptr<ByteArray>& bytes);
    void Write(const std::shared_ptr<ValueVector>& vector);
    void Write(const std::shared_ptr<ValueDictionary>& dictionary);

    ByteWriter mBytes;
    boost::unordered_flat_map<std::string_view, std::uint32_t> mStrings;
    boost::unordered_flat_map<const void*, std::uint32_t> mTraits;  // by record type; null for property bags
    boost::unordered_flat_map<const void*, std::uint32_t> mObjects;
    std::uint32_t mTraitsCount = 0;
    std::uint32_t mObjectCount = 0;
    int mDepth = 0;
};

}  // namespace platform
