/*
 * Works on records through their run-time descriptions: a type keeps a flat list of fields, and
 * copying, filling, comparing and emptying walk that list or look names up in it, then call the
 * field's operations on the member's address. Aliases lead to types through one map for the whole
 * program. Property bags become records in `MakeRecord`, which fills them by `AssignFields`; both
 * open a `ConversionScope`, and the table of conversions, one for each thread, lasts until the
 * outermost scope closes.
 */
#include "platform/record/Record.hpp"

#include <algorithm>
#include <map>
#include <ranges>
#include <stdexcept>
#include <utility>

#include "platform/record/RegisteredTypes.hpp"

namespace platform {

RecordType::RecordType(std::string alias, const RecordType* base, Factory factory, bool isExternalizable,
                       std::span<const Field> ownFields)
    : mAlias(std::move(alias)), mBase(base), mFactory(factory), mIsExternalizable(isExternalizable) {
    // The base's fields are copied here, so the base must be complete before a type is derived
    // from it.
    if (base) mFields = base->mFields;
    mFields.insert(mFields.end(), ownFields.begin(), ownFields.end());
    // A later field of the same name wins the lookup, though both stay in the list: with `id` and
    // `name` in the base and an own `name`, that name leads to index 2. The keys are views, so the
    // names must outlive the type.
    for (std::size_t i = 0; i < mFields.size(); ++i) mFieldsByName[mFields[i].name] = i;
}

bool RecordType::IsA(const RecordType& type) const { return this == &type || (mBase && mBase->IsA(type)); }

const Field* RecordType::FindField(std::string_view name) const {
    const auto found = mFieldsByName.find(name);
    return found == mFieldsByName.end() ? nullptr : &mFields[found->second];
}

namespace {

std::unordered_map<std::string_view, const RecordType*>& TypesByAlias() {
    static std::unordered_map<std::string_view, const RecordType*> types;
    return types;
}

}  // namespace

void RecordRegistry::AddAlias(std::string_view alias, const RecordType& type) {
    if (alias.empty()) throw std::logic_error("A record without an alias can't be registered");
    // Giving the same alias and type again changes nothing. The map keeps only a view of the
    // alias, whose text must last as long as the map is used.
    const auto [known, isNew] = TypesByAlias().try_emplace(alias, &type);
    if (!isNew && known->second != &type)
        throw std::logic_error("Two records share the alias \"" + std::string(alias) + "\"");
}

const RecordType* RecordRegistry::Find(std::string_view alias) {
    const auto found = TypesByAlias().find(alias);
    return found == TypesByAlias().end() ? nullptr : found->second;
}

std::vector<const RecordType*> ListRegisteredTypes() {
    const std::map<std::string_view, const RecordType*> sorted(TypesByAlias().begin(), TypesByAlias().end());
    const auto types = std::views::values(sorted);
    return {types.begin(), types.end()};
}

namespace {

// What the open `ConversionScope`s of this thread have converted. The bags are held, so that no new one gets
// the address of another meanwhile.
struct Conversions {
    struct Made {
        std::shared_ptr<ValueObject> bag;
        std::shared_ptr<Record> record;
    };
    // The expected type is part of the key: one bag asked for as two types gives two records.
    std::map<std::pair<const ValueObject*, const RecordType*>, Made> made;
    int scopeCount = 0;
};
thread_local Conversions conversions;

std::shared_ptr<Record> MakeRecord(const std::shared_ptr<ValueObject>& bag, const RecordType& type) {
    const ConversionScope scope;
    const auto [known, isNew] = conversions.made.try_emplace({bag.get(), &type});
    if (!isNew) return known->second.record;
    auto record = type.Create();
    // Noted before the fields are filled: if filling comes back to the same bag and type, it finds
    // this record instead of recursing without end. A null from an abstract type is noted too.
    known->second = {bag, record};
    if (record) AssignFields(*record, bag);
    return record;
}

}  // namespace

ConversionScope::ConversionScope() { ++conversions.scopeCount; }
ConversionScope::~ConversionScope() {
    if (--conversions.scopeCount == 0) conversions.made.clear();
}

std::shared_ptr<Record> ToRecord(const Value& value, const RecordType& expected) {
    // A record is never converted to another type here, while a bag is, whatever alias it carries.
    if (const auto* const record = value.TryGet<std::shared_ptr<Record>>())
        return (*record)->GetRecordType().IsA(expected) ? *record : nullptr;
    const auto* const bag = value.TryGet<std::shared_ptr<ValueObject>>();
    return bag ? MakeRecord(*bag, expected) : nullptr;
}

void CopyFields(const Record& from, Record& to) {
    const RecordType& fromType = from.GetRecordType();
    const RecordType& toType = to.GetRecordType();
    for (const Field& field : toType.Fields()) {
        const Field* const source = &fromType == &toType ? &field : fromType.FindField(field.name);
        if (!source) continue;
        // The same operations mean the same C++ type, so the member is copied directly; otherwise
        // it goes through a `Value`.
        if (source->operations == field.operations)
            field.operations->copy(field.Of(to), source->Of(from));
        else
            field.operations->assign(field.Of(to), source->operations->get(source->Of(from)));
    }
}

void AssignFields(Record& record, const Value& value) {
    if (const auto* const other = value.TryGet<std::shared_ptr<Record>>()) return CopyFields(**other, record);
    const ConversionScope scope;
    // Goes by the names given, not by the record's fields: fields that aren't named are left
    // alone, and two members with one name are assigned in turn.
    const auto assign = [&](const std::vector<NamedValue>& members) {
        for (const auto& [name, member] : members)
            if (const Field* const field = record.GetRecordType().FindField(name))
                field->operations->assign(field->Of(record), member);
    };
    if (const auto* const object = value.TryGet<std::shared_ptr<ValueObject>>())
        assign((*object)->members);
    else if (const auto* const array = value.TryGet<std::shared_ptr<ValueArray>>())
        assign((*array)->named);
}

bool HaveEqualFields(const Record& left, const Record& right) {
    return &left.GetRecordType() == &right.GetRecordType() &&
           std::ranges::all_of(left.GetRecordType().Fields(), [&](const Field& field) {
               return field.operations->equals(field.Of(left), field.Of(right));
           });
}

// Takes apart one level only; what comes out may be compound itself and is left to the caller.
std::vector<Value> TakeContent(const Value& value) {
    std::vector<Value> content;
    const auto take = [&](std::vector<NamedValue>& named) {
        for (NamedValue& member : std::exchange(named, {})) content.push_back(std::move(member.second));
    };
    if (const auto* const record = value.TryGet<std::shared_ptr<Record>>()) {
        for (const Field& field : (*record)->GetRecordType().Fields()) {
            // Read before it is overwritten with an undefined value, or the content would be lost.
            content.push_back(field.operations->get(field.Of(std::as_const(**record))));
            field.operations->assign(field.Of(**record), {});
        }
    } else if (const auto* const object = value.TryGet<std::shared_ptr<ValueObject>>()) {
        take((*object)->members);
        (*object)->sealedCount = 0;
    } else if (const auto* const array = value.TryGet<std::shared_ptr<ValueArray>>()) {
        content = std::exchange((*array)->elements, {});
        take((*array)->named);
    } else if (const auto* const vector = value.TryGet<std::shared_ptr<ValueVector>>()) {
        if (auto* const elements = std::get_if<std::vector<Value>>(&(*vector)->elements))
            content = std::exchange(*elements, {});
    } else if (const auto* const dictionary = value.TryGet<std::shared_ptr<ValueDictionary>>()) {
        for (auto& [key, element] : std::exchange((*dictionary)->entries, {})) {
            content.push_back(std::move(key));
            content.push_back(std::move(element));
        }
    }
    return content;
}

}  // namespace platform
