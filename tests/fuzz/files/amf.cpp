// Reads any bytes as AMF3, untyped and as records, and checks that what was read can be written and read
// again.
#include "platform/amf/Amf.hpp"

#include <cstdint>
#include <cstdlib>
#include <stdexcept>

#include "platform/record/Describe.hpp"

namespace {

struct Node : platform::Record {
    RECORD(Node)
    std::int32_t number = 0;
    std::string text;
    platform::Value value;
    std::shared_ptr<Node> next;
    std::vector<std::shared_ptr<Node>> nodes;
    std::vector<std::vector<std::string>> texts;
    std::map<std::string, double> reals;
    std::optional<platform::Date> date;
};
static platform::RecordPackage FUZZ("fuzz");
DESCRIBE_RECORD(Node, platform::Record, FUZZ, number, text, value, next, nodes, texts, reals, date)

// Data may contain itself.
void Free(const platform::Value& root) {
    for (std::vector<platform::Value> rest{root}; !rest.empty();) {
        const platform::Value value = std::move(rest.back());
        rest.pop_back();
        for (platform::Value& inner : platform::TakeContent(value)) rest.push_back(std::move(inner));
    }
}

template <class T>
void ReadTwice(std::span<const std::byte> data) {
    const auto first = platform::ReadAmf<T>(data);
    if (!first) return;
    try {
        const auto second = platform::ReadAmf<T>(platform::WriteAmf(*first));
        if (!second) std::abort();
        Free(platform::MemberType<T>::Get(*second));
    } catch (const std::length_error&) {
        // References chained up what now would be nested too deep.
    }
    Free(platform::MemberType<T>::Get(*first));
}

}  // namespace

// Data that no member takes may contain itself, which no shared pointer frees.
extern "C" const char* __asan_default_options() { return "detect_leaks=0"; }

extern "C" int LLVMFuzzerInitialize(int*, char***) {
    FUZZ.Register();
    // Short, so that it is soon found.
    platform::RecordRegistry::AddAlias("N", Node::StaticRecordType());
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto bytes = std::as_bytes(std::span(data, size));
    ReadTwice<platform::Value>(bytes);
    ReadTwice<std::shared_ptr<Node>>(bytes);
    ReadTwice<std::vector<std::shared_ptr<Node>>>(bytes);
    return 0;
}
