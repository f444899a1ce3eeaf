// Data files, as they are and in their enciphered form.
#include "common/core/dal/RecordFile.hpp"
#include "fuzz/Target.hpp"
#include "platform/amf/Amf.hpp"
#include "tovraToolKit/net/Transformer.hpp"

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    const auto list = std::make_shared<platform::ValueArray>();
    // A number, a text and an object, so that changes to the sample soon touch different kinds of
    // values.
    list->elements = {1, "two", std::make_shared<platform::ValueObject>()};
    const platform::ByteArray content = platform::WriteAmf(platform::Value(list));
    return {content, tovra::Transformer::CompressAndEncrypt(content, "key")};
}

// The same bytes are tried as a plain file, as a packed one and as an enciphered one.
// `UncompressAndDecrypt` only has to return, as its result is dropped, while deciphered content
// goes on to be read as a file.
void fuzz::Read(std::span<const std::byte> data) {
    const auto read = [](platform::ByteArray file) {
        common::ReadDataFile(std::make_shared<const platform::ByteArray>(std::move(file)));
    };
    read({data.begin(), data.end()});
    read(platform::Compress(data));
    tovra::Transformer::UncompressAndDecrypt(data);
    if (auto content = tovra::Transformer::Decrypt(data)) read(std::move(*content));
}
