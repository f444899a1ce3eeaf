#include "common/core/servercom/FreeMessages.hpp"

#include <algorithm>
#include <iterator>
#include <unordered_map>
#include <utility>
#include <variant>

#include "platform/record/MemberType.hpp"
#include "platform/record/Record.hpp"

namespace common {

using platform::Value;

namespace {

// The address of a value that can hold others. Null for any other value.
const void* FindAddress(const Value& value) {
    const auto find = [](const auto& content) -> const void* {
        if constexpr (requires { content.get(); })
            return content.get();
        else
            return nullptr;
    };
    return std::visit(find, value.AsVariant());
}

// The values that a value holds. Of a record, only untyped members count: in the others, a record may name
// the one to which it belongs.
std::vector<Value> ListContent(const Value& value) {
    std::vector<Value> content;
    const auto addNamed = [&content](const std::vector<platform::NamedValue>& named) {
        for (const auto& [name, inner] : named) content.push_back(inner);
    };
    if (const auto* const record = value.TryGet<std::shared_ptr<platform::Record>>()) {
        for (const platform::Field& field : (*record)->GetRecordType().Fields())
            if (field.operations == &platform::MemberOperations<Value>::TABLE ||
                field.operations == &platform::MemberOperations<std::vector<Value>>::TABLE)
                content.push_back(field.operations->get(field.Of(std::as_const(**record))));
    } else if (const auto* const object = value.TryGet<std::shared_ptr<platform::ValueObject>>()) {
        addNamed((*object)->members);
    } else if (const auto* const array = value.TryGet<std::shared_ptr<platform::ValueArray>>()) {
        content = (*array)->elements;
        addNamed((*array)->named);
    } else if (const auto* const vector = value.TryGet<std::shared_ptr<platform::ValueVector>>()) {
        if (const auto* const elements = std::get_if<std::vector<Value>>(&(*vector)->elements))
            content = *elements;
    } else if (const auto* const dictionary = value.TryGet<std::shared_ptr<platform::ValueDictionary>>()) {
        for (const auto& [key, inner] : (*dictionary)->entries) {
            content.push_back(key);
            content.push_back(inner);
        }
    }
    return content;
}

// Whether a value holds itself, directly or in what it holds. Works without recursion, as a server decides
// how deep its values are nested.
bool ContainsItself(const Value& root) {
    struct Step {
        Value value;
        bool isEnd;  // true when all that the value holds was looked at
    };
    std::vector<Step> steps{{root, false}};
    // Every value met so far, by address: true while the search is inside of it.
    std::unordered_map<const void*, bool> isOpen;
    while (!steps.empty()) {
        const Step step = std::move(steps.back());
        steps.pop_back();
        const void* const address = FindAddress(step.value);
        if (!address) continue;
        if (step.isEnd) {
            isOpen[address] = false;
            continue;
        }
        const auto [known, isNew] = isOpen.try_emplace(address, true);
        if (!isNew && known->second) return true;
        if (!isNew) continue;
        steps.push_back({step.value, true});
        for (Value& inner : ListContent(step.value)) steps.push_back({std::move(inner), false});
    }
    return false;
}

}  // namespace

void FreeMessages(std::vector<Value> messages) {
    while (!messages.empty()) {
        const Value value = std::move(messages.back());
        messages.pop_back();
        if (value.TryGet<std::shared_ptr<platform::Record>>() && !ContainsItself(value)) continue;
        std::ranges::move(platform::TakeContent(value), std::back_inserter(messages));
    }
}

}  // namespace common
