// AMF3 in one call: any type that a record's member may have (platform/record/MemberType.hpp), to and from
// bytes.
#pragma once

#include <cstddef>
#include <optional>
#include <span>

#include "platform/record/MemberType.hpp"

namespace platform {

// Nothing when the data is broken. Data behind the value is left alone.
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

}  // namespace platform
