// AMF3, untyped and as records. What was read can be written, and read again.
#include "platform/amf/Amf.hpp"

#include <cstdlib>
#include <stdexcept>

#include "fuzz/Target.hpp"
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

// Frees a value that may contain itself.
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
        // The first value may be nested deeper than can be written, by its references.
    }
    Free(platform::MemberType<T>::Get(*first));
}

}  // namespace

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    FUZZ.Register();
    // A short alias, so that random data soon names it.
    platform::RecordRegistry::AddAlias("N", Node::StaticRecordType());
    const auto inner = std::make_shared<Node>(), node = std::make_shared<Node>();
    inner->date = platform::Date{1e12};
    node->value = platform::Value(std::make_shared<platform::ValueObject>());
    node->texts = {{"a", "b"}, {}};
    node->reals = {{"pi", 3.1}};
    node->next = inner;
    node->nodes = {inner, nullptr};
    return {platform::WriteAmf(node), platform::WriteAmf(node->nodes)};
}

void fuzz::Read(std::span<const std::byte> data) {
    ReadTwice<platform::Value>(data);
    ReadTwice<std::shared_ptr<Node>>(data);
    ReadTwice<std::vector<std::shared_ptr<Node>>>(data);
}
