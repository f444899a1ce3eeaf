/*
 * Fills records with values that their fields may not expect, to try code that has to bear any
 * answer. `Fill` goes through the fields of a record, gives most of them something from `MakeAny`,
 * lets `Derive` swap records for others of a fitting class, and then goes on into the records it
 * finds there. All choices come from `Draw`, so their order decides the outcome: one draw more or
 * less changes all that follow.
 */
#include "hostile/Spoiler.hpp"

#include <iterator>
#include <utility>

#include "platform/base/Numbers.hpp"

namespace hostile {

using platform::Value;

namespace {

// Records this deep still get values, but the records within them aren't filled. Classes that
// contain themselves could otherwise lead on and on.
constexpr int MAX_DEPTH = 4;
constexpr double NUMBERS[] = {0,  1,    -1,         2,           3,          7,     10,
                              40, 1000, 2147483647, -2147483648, 4294967295, 1e300, -1e300};

Value MakeList(std::vector<Value> elements) {
    const auto array = std::make_shared<platform::ValueArray>();
    array->elements = std::move(elements);
    return array;
}

}  // namespace

// Changes the record in place. What a field ends up with is up to its `assign`, which may turn the
// value into another, so the field is read back after each step.
void Spoiler::Fill(platform::Record& record, int depth) {
    for (const platform::Field& field : record.GetRecordType().Fields()) {
        // The exception of an answer is mostly left unset, as managers look no further when the server
        // refuses.
        const bool isLeftAlone = Draw(field.name == "exception" ? 6 : 5) == 0;
        // The draw means the opposite for the exception: a usual field is skipped when 0 is drawn
        // out of 5, while the exception is filled only when 0 is drawn out of 6.
        if (isLeftAlone != (field.name == "exception")) continue;
        const auto read = [&] { return field.operations->get(field.Of(std::as_const(record))); };
        field.operations->assign(field.Of(record), MakeAny());
        // The last line may have turned a property bag into a record of the member's class.
        field.operations->assign(field.Of(record), Derive(read()));
        if (depth == MAX_DEPTH) continue;
        const Value value = read();
        const auto* const array = value.TryGet<std::shared_ptr<platform::ValueArray>>();
        // A list is searched for records element by element, and a single value is treated as a
        // list of one. Other values have nothing to fill.
        for (const Value& inner : array ? (*array)->elements : std::vector{value})
            if (const auto* const part = inner.TryGet<std::shared_ptr<platform::Record>>())
                Fill(**part, depth + 1);
    }
}

Value Spoiler::MakeAny() {
    // Two bags, so that a list can hold two different objects. A single one put in twice would be
    // filled twice and show the same content in both places.
    const auto bag = std::make_shared<platform::ValueObject>(),
               other = std::make_shared<platform::ValueObject>();
    const double number = NUMBERS[Draw(std::size(NUMBERS))];
    // A small number, from 0 to 59, which has a fair chance of being an id that exists, unlike
    // most of `NUMBERS`.
    const double id = static_cast<double>(Draw(60));
    switch (Draw(11)) {
        case 0:
            return nullptr;
        case 1:
            return "";
        case 2:
            return "x";
        case 3:
            return platform::UNSET;
        case 4:
            return MakeList({nullptr});
        case 5:
            return MakeList({bag, nullptr, other});
        case 6:
            return MakeList({id, number});
        case 7:
            return MakeList({bag});
        case 8:
            return id;
        case 9:
            return number;
        default:
            return bag;
    }
}

// Lists are rebuilt with each element derived in turn. A record stays as it is when 0 is drawn out
// of 4, and anything else that isn't a record always does.
Value Spoiler::Derive(const Value& value) {
    if (const auto* const array = value.TryGet<std::shared_ptr<platform::ValueArray>>()) {
        std::vector<Value> elements;
        for (const Value& element : (*array)->elements) elements.push_back(Derive(element));
        return MakeList(std::move(elements));
    }
    const auto* const record = value.TryGet<std::shared_ptr<platform::Record>>();
    if (!record || Draw(4) == 0) return value;
    std::vector<const platform::RecordType*> kinds;
    // Only types that are the record's own or derived from it qualify, so the new record still
    // fits the field.
    for (const auto* const type : mTypes)
        if (type->IsA((*record)->GetRecordType())) kinds.push_back(type);
    // The new record takes over nothing from the old one, so it has to be filled afterwards.
    // Without a fitting type, or if none can be created, the old value stays.
    const auto other = kinds.empty() ? nullptr : kinds[Draw(kinds.size())]->Create();
    return other ? Value(other) : value;
}

}  // namespace hostile
