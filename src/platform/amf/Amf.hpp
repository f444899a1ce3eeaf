// AMF3 in one call: any type that a record's member may have (platform/record/MemberType.hpp), to and from
// bytes.
#pragma once

#include <concepts>
#include <cstddef>
#include <memory>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>

#include "platform/record/MemberType.hpp"

namespace platform {

// Reads the value at the start of the data. Gives nothing when the data is broken; what stands behind the
// value is left alone.
template <class T = Value>
std::optional<T> ReadAmf(std::span<const std::byte> data) {
    AmfReader reader(data);
    T content{};
    if (!reader.ReadOne([&] { MemberType<T>::Read(reader, content); })) return std::nullopt;
    return content;
}

template <class T>
ByteArray WriteAmf(const T& content) {
    AmfWriter writer;
    writer.WriteOne([&] { MemberType<T>::Write(writer, content); });
    return writer.Take();
}

// Copies a record with all that hangs on it, so that changes to the copy reach nothing of the original.
// (`CloneRecord` shares what hangs on it.) Throws when the record isn't registered.
template <std::derived_from<Record> T>
std::shared_ptr<T> CloneRecordGraph(const T& record) {
    AmfWriter writer;
    writer.WriteOne([&] { writer.WriteRecord(&record); });
    const std::optional<Value> read = ReadAmf(writer.Bytes());
    const auto* const copy = read ? read->TryGet<std::shared_ptr<Record>>() : nullptr;
    if (!copy)
        throw std::logic_error("Not registered: \"" + std::string(record.GetRecordType().Alias()) + '"');
    return std::static_pointer_cast<T>(*copy);
}

}  // namespace platform
