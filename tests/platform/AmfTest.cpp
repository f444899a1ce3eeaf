/*
 * Checks the reader and writer of the AMF format, from single bytes up to graphs of records.
 * Values are written to bytes and read back either as untyped values or straight into described
 * records, whose descriptions say which members exist. Much of it is about identity: an object
 * that is met twice must be one object again, even if it contains itself. The later tests set the
 * limits for broken, huge or deeply linked data, where reading gives an empty result and writing
 * throws. Tests that build rings of shared pointers cut them at the end, as the rings would keep
 * themselves alive.
 */
#include "platform/amf/Amf.hpp"

#include <gtest/gtest.h>

#include "platform/data/Zlib.hpp"
#include "platform/record/Describe.hpp"
#include "support/Hex.hpp"
#include "support/TestRuntime.hpp"

namespace platform {
namespace {

using test::FromHex;
using test::ToHex;

// The id starts at 7 and not at 0, so a test can see that a member missing from the data keeps its
// default.
struct Thing : Record {
    RECORD(Thing)
    std::int32_t id = 7;
    std::string name;
};

// Has one member for each kind of conversion: a number that may be unset, optional values, lists,
// a map, a link to its own type and an untyped value.
struct Card : Thing {
    RECORD(Card)
    double modifier = UNSET;
    std::optional<std::string> text;
    std::vector<std::shared_ptr<Thing>> parts;
    std::optional<std::vector<std::int32_t>> slots;
    std::map<std::string, std::int32_t> counts;
    std::shared_ptr<Card> next;
    Value anything;
    Date made;
};

struct Note : Record {
    RECORD(Note)
};

// Its description below leaves out isLocked. With the usual alignment that flag sits in the gap
// before value, so neither the size nor the other offsets give it away.
struct Chest : Record {
    RECORD(Chest)
    std::int32_t id = 0;
    bool isOpen = false;
    bool isLocked = false;
    double value = 0;
};

// The descriptions below refer to this package, so it must come first. Its name becomes part of
// the class name in the data, as in "test.Card".
static RecordPackage TEST_RECORDS("test");
DESCRIBE_RECORD(Thing, Record, TEST_RECORDS, id, name)
DESCRIBE_RECORD(Card, Thing, TEST_RECORDS, modifier, text, parts, slots, counts, next, anything, made)
DESCRIBE_RECORD(Note, Record, UNNAMED)
DESCRIBE_RECORD(Chest, Record, UNNAMED, id, isOpen, value)

class AmfTest : public testing::Test {
protected:
    // Runs once before the first test of the suite, so that classes can be found by their names
    // when data is read.
    static void SetUpTestSuite() { TEST_RECORDS.Register(); }
};

std::string Bytes(const Value& value) { return ToHex(WriteAmf(value)); }

TEST_F(AmfTest, WritesAndReadsEveryTypeOfTheFormat) {
    const auto array = std::make_shared<ValueArray>();
    array->elements = {1, "a"};
    array->named = {{"n", true}};
    const auto bag = std::make_shared<ValueObject>();
    bag->members = {{"a", 1}};
    const auto unknown = std::make_shared<ValueObject>();
    *unknown = {.alias = "X", .sealedCount = 1, .isDynamic = true, .members = {{"a", 1}, {"b", nullptr}}};
    const auto bytes = std::make_shared<ByteArray>(2, std::byte{9});
    const auto ints = std::make_shared<ValueVector>(ValueVector{std::vector<std::int32_t>{-1}, "", true});
    const auto uints = std::make_shared<ValueVector>(ValueVector{std::vector<std::uint32_t>{1}});
    const auto doubles = std::make_shared<ValueVector>(ValueVector{std::vector<double>{1}});
    const auto objects = std::make_shared<ValueVector>(ValueVector{std::vector<Value>{1}, "T"});
    const auto dictionary = std::make_shared<ValueDictionary>();
    dictionary->entries = {{1, "a"}};

    // The first byte is the type. Lengths carry a 1 in their lowest bit, where a 0 would mean a
    // reference: "a" is 03 61, as 1 * 2 + 1 = 3. Whole numbers use seven bits a byte, with the
    // high bit set if more follow, so 128 is 81 00. The array starts with 05 for two elements,
    // then come its named values, an empty name (01) that ends them, and the elements.
    const std::pair<Value, const char*> table[] = {
        {Undefined{}, "00"},
        {nullptr, "01"},
        {false, "02"},
        {true, "03"},
        {0, "0400"},
        {127, "047f"},
        {128, "048100"},
        {16384, "04818000"},
        {2097152, "0480c08000"},
        {268435455, "04bfffffff"},
        {-1, "04ffffffff"},
        {-268435456, "04c0808000"},
        {1.5, "053ff8000000000000"},
        {"", "0601"},
        {"é", "0605c3a9"},
        {std::make_shared<XmlText>(XmlText{"<a/>", true}), "07093c612f3e"},
        {Date{0}, "08010000000000000000"},
        {array,
         "0905036e030104010603"
         "61"},
        {bag,
         "0a0b0103610401"
         "01"},
        {unknown,
         "0a1b0358036104010362"
         "0101"},
        {std::make_shared<XmlText>(XmlText{"<a/>"}), "0b093c612f3e"},
        {bytes, "0c050909"},
        {ints, "0d0301ffffffff"},
        {uints, "0e030000000001"},
        {doubles, "0f03003ff0000000000000"},
        {objects, "10030003540401"},
        {dictionary,
         "110300040106"
         "0361"},
    };
    for (const auto& [value, hex] : table) {
        EXPECT_EQ(Bytes(value), hex);
        const auto read = ReadAmf(FromHex(hex));
        ASSERT_TRUE(read) << hex;
        // The types are compared by index and the contents by writing them again, since the object
        // read is another one than the object written.
        EXPECT_EQ(read->AsVariant().index(), value.AsVariant().index());
        EXPECT_EQ(Bytes(*read), hex);
    }
}

TEST_F(AmfTest, KeepsWholeNumbersBeyondTheFormatsInteger) {
    // The format's integer has 29 bits and ends at 268435455 and -268435456. The first two numbers
    // are just beyond that and are written as doubles (05), yet must come back exact.
    for (const std::int32_t number : {268435456, -268435457, 2147483647, -2147483647 - 1}) {
        EXPECT_EQ(Bytes(number).substr(0, 2), "05");
        EXPECT_EQ(ReadAmf<std::int32_t>(WriteAmf(number)), number);
    }
}

TEST_F(AmfTest, CarriesRecordsThroughAFileAndBack) {
    test::TestRuntime runtime;
    const auto part = std::make_shared<Thing>();
    part->name = "sail";
    const auto card = std::make_shared<Card>();
    card->id = 2147483647;
    card->name = "Ice Skiff";
    // The card contains itself, and one part appears twice. Both must come back as the same
    // objects and not as copies, with the empty entry still in its place.
    card->parts = {part, card, part, nullptr};
    card->slots.emplace({3, 1});
    card->counts = {{"won", 2}};
    card->next = card;
    card->anything = std::shared_ptr<Record>(part);
    card->made = {5};

    ASSERT_TRUE(runtime.files.Write("card.sav", Compress(WriteAmf(card))));
    const auto file = runtime.files.Read(Folder::STORAGE, "card.sav");
    // The second argument limits how large the inflated data may become.
    const auto read = ReadAmf<std::shared_ptr<Card>>(*Inflate(*file, 10'000));
    ASSERT_TRUE(read && *read);
    const Card& copy = **read;
    EXPECT_EQ(copy.id, 2147483647);
    EXPECT_EQ(copy.name, "Ice Skiff");
    // Members that were not set must come back unset, not as zero or an empty text.
    EXPECT_FALSE(IsSet(copy.modifier));
    EXPECT_FALSE(copy.text);
    ASSERT_EQ(copy.parts.size(), 4u);
    EXPECT_EQ(copy.parts[0]->name, "sail");
    EXPECT_EQ(copy.parts[1], *read);
    EXPECT_EQ(copy.parts[2], copy.parts[0]);
    EXPECT_EQ(copy.parts[3], nullptr);
    EXPECT_EQ(copy.slots, card->slots);
    EXPECT_EQ(copy.counts, card->counts);
    EXPECT_EQ(copy.next, *read);
    EXPECT_EQ(copy.anything, Value(std::shared_ptr<Record>(copy.parts[0])));
    EXPECT_EQ(copy.made, Date{5});
    (*read)->next = card->next = nullptr;
    (*read)->parts = card->parts = {};
}

TEST_F(AmfTest, CopiesARecordWithAllThatHangsOnIt) {
    const auto part = std::make_shared<Thing>();
    const auto card = std::make_shared<Card>();
    card->parts = {part, part};
    // The graph is cloned through the base type, and the result must still be a whole Card.
    const auto copy = std::dynamic_pointer_cast<Card>(CloneRecordGraph<Thing>(*card));
    ASSERT_TRUE(copy);
    // Both entries of the copy are one object, so the change shows in each of them, while the
    // original part keeps its empty name.
    copy->parts.at(0)->name = "changed";
    EXPECT_EQ(copy->parts.at(1)->name, "changed");
    EXPECT_EQ(part->name, "");
    // Note is described as UNNAMED, and cloning it this way is refused.
    EXPECT_THROW(CloneRecordGraph(Note()), std::logic_error);
}

TEST_F(AmfTest, FindsFlagsThatADescriptionLeavesOut) {
    EXPECT_THROW(Chest().GetRecordType(), std::logic_error);
}

// Another program may write other types, missing and unknown members, no class, and references to lists.
TEST_F(AmfTest, ReadsWhatMembersCanTake) {
    const auto list = std::make_shared<ValueArray>();
    const auto part = std::make_shared<ValueObject>();
    // The id comes as a double, the name as null, and one member doesn't exist in the record.
    part->members = {{"id", 3.0}, {"name", nullptr}, {"unknown", std::make_shared<ValueArray>()}};
    list->elements = {part, "no record"};
    const auto card = std::make_shared<ValueObject>();
    // This object names no class; the type asked for below makes it a Card. The name is a number
    // and the modifier a text, so both have to be converted.
    card->members = {{"name", 12}, {"modifier", "2.5"}, {"parts", list}, {"anything", list}, {"text", "t"}};
    const auto second = std::make_shared<ValueObject>();
    second->members = {{"parts", list}};
    // The same list is used by both cards and by the untyped member, so it is written once and
    // referred to afterwards.
    card->Set("next", second);

    const auto read = ReadAmf<std::shared_ptr<Card>>(WriteAmf(Value(card)));
    ASSERT_TRUE(read && *read);
    const Card& copy = **read;
    EXPECT_EQ(copy.id, 7);
    EXPECT_EQ(copy.name, "12");
    EXPECT_EQ(copy.modifier, 2.5);
    EXPECT_EQ(copy.text, "t");
    ASSERT_EQ(copy.parts.size(), 2u);
    EXPECT_EQ(copy.parts[0]->id, 3);
    // An element that isn't a record becomes null instead of being dropped, so the others keep
    // their places.
    EXPECT_EQ(copy.parts[1], nullptr);
    ASSERT_TRUE(copy.anything.TryGet<std::shared_ptr<ValueArray>>());
    ASSERT_TRUE(copy.next);
    // The elements are pointers, so equal lists mean the same records and not just equal ones.
    EXPECT_EQ(copy.next->parts, copy.parts);
}

TEST_F(AmfTest, ReadsAListThatIsReferredToFromWithin) {
    const auto list = std::make_shared<ValueArray>();
    const auto inner = std::make_shared<ValueObject>();
    inner->alias = "test.Card";
    // The list contains a card whose parts are that very list, so the reference is met before the
    // list has been read to its end.
    inner->members = {{"parts", list}};
    list->elements = {inner};
    const auto outer = std::make_shared<ValueObject>();
    outer->members = {{"parts", list}};
    const auto read = ReadAmf<std::shared_ptr<Card>>(WriteAmf(Value(outer)));
    // Cuts the ring in the source, which is no longer needed once the bytes are written.
    list->elements.clear();
    ASSERT_TRUE(read && *read);
    ASSERT_EQ((*read)->parts.size(), 1u);
    const auto card = std::dynamic_pointer_cast<Card>((*read)->parts[0]);
    ASSERT_TRUE(card);
    // The inner card must have the complete list, including itself.
    EXPECT_EQ(card->parts, (*read)->parts);
    card->parts.clear();
}

// A value can refer to data that is still being read: to a list that no member takes, or to an object without
// a class that becomes a record. Nothing of it may be missing.
TEST_F(AmfTest, ReadsWhatIsReferredToFromWithinUntypedValues) {
    const auto card = std::make_shared<ValueObject>();
    const auto list = std::make_shared<ValueArray>();
    const auto bag = std::make_shared<ValueObject>();
    card->alias = "test.Card";
    // The list is met first under a member that Card doesn't have. It can't be skipped, because
    // "parts" refers back to it.
    card->members = {{"unknown", list}, {"parts", list}, {"next", bag}};
    list->elements = {card, card};
    bag->members = {{"parts", list}, {"name", "last"}};
    // The first member decides how the shared data is met: as a typed list, as an untyped value,
    // or under a name that no member has. What is read afterwards must be the same in each case.
    for (const NamedValue& first : {NamedValue("parts", list), {"anything", bag}, {"unknown", bag}}) {
        SCOPED_TRACE(first.first);
        const auto outer = std::make_shared<ValueObject>();
        outer->members = {first, {"next", card}};
        const auto read = ReadAmf<std::shared_ptr<Card>>(WriteAmf(Value(outer)));
        ASSERT_TRUE(read && *read && (*read)->next);
        Card& copy = *(*read)->next;
        // Both entries must be the card itself.
        EXPECT_EQ(copy.parts, (std::vector<std::shared_ptr<Thing>>(2, (*read)->next)));
        ASSERT_TRUE(copy.next);
        EXPECT_EQ(copy.next->name, "last");
        EXPECT_EQ(copy.next->parts, copy.parts);
        // These two lists close the rings among the records that were read, so they are emptied
        // before the next round.
        copy.next->parts.clear();
        copy.parts.clear();
    }
    list->elements.clear();
    bag->members.clear();
}

TEST_F(AmfTest, RefusesBrokenData) {
    // The lengths follow the rule above: in 0609616263 the 09 promises four bytes of text, but
    // three follow.
    const char* const table[] = {
        "",              // nothing
        "12",            // no such type
        "053ff8",        // a number cut short
        "0609616263",    // a text cut short
        "0602",          // an unknown text
        "090903010000",  // named values that never end
        "0a02",          // an unknown object
        "0a05",          // unknown traits
        "0a070358",      // an unknown class with a form of its own
        "09ffffffff01",  // a list longer than the data
        "0dffffffff00",  // a list of whole numbers longer than the data
        "0afffffff101",  // a class with more members than the data has bytes
    };
    for (const char* const hex : table) {
        // Each input is read as an untyped value, as a record and as a typed list, so that no
        // target accepts what another refuses.
        EXPECT_FALSE(ReadAmf(FromHex(hex))) << hex;
        EXPECT_FALSE(ReadAmf<std::shared_ptr<Card>>(FromHex(hex))) << hex;
        EXPECT_FALSE(ReadAmf<std::vector<std::int32_t>>(FromHex(hex))) << hex;
    }
    std::string deep;
    // These three bytes open a list with one element and no names, and the next three are that
    // element. The reader has to give up by depth, before the stack runs out.
    for (int i = 0; i < 100'000; ++i) deep += "090301";
    EXPECT_FALSE(ReadAmf(FromHex(deep)));
}

// References repeat what they stand for: a few kilobytes could take gigabytes.
TEST_F(AmfTest, RefusesSmallDataThatWouldFillTheMemory) {
    const auto bytes = std::make_shared<ByteArray>(1'000'000);
    const auto list = std::make_shared<ValueArray>();
    list->elements.assign(10'000, true);
    const auto named = std::make_shared<ValueArray>();
    named->named.assign(10'000, {"n", true});
    // Ten repeats must still be read and a thousand must not. For the bytes that is 10 million
    // against 1000 million once the references are followed.
    for (const std::size_t count : {10, 1000}) {
        // The array holds the same value count times, so its data is written once and then
        // referred to.
        const auto repeat = [count](const Value& value) {
            const auto array = std::make_shared<ValueArray>();
            array->elements.assign(count, value);
            return WriteAmf(Value(array));
        };
        // The zeros are placeholders of two bytes each, 04 00. Counting from the end finds them
        // whatever the length of the header. Turning 04 into the text type makes them references
        // to text 0, and the first one is then replaced by the text itself.
        ByteArray texts = repeat(0);
        const ByteArray text = WriteAmf(std::string(1'000'000, 'x'));
        const std::size_t start = texts.size() - 2 * count;
        // These two bytes are a reference to the first text.
        for (std::size_t i = start; i < texts.size(); i += 2) texts[i] = std::byte{amf::STRING};
        texts.erase(texts.begin() + start, texts.begin() + start + 2);
        texts.insert(texts.begin() + start, text.begin(), text.end());

        const bool isFine = count == 10;
        EXPECT_EQ(ReadAmf(texts).has_value(), isFine);
        EXPECT_EQ(ReadAmf<std::vector<std::string>>(texts).has_value(), isFine);
        EXPECT_EQ(ReadAmf<std::vector<ByteArray>>(repeat(bytes)).has_value(), isFine);
        EXPECT_EQ(ReadAmf<std::vector<std::vector<bool>>>(repeat(list)).has_value(), isFine);
        // Named values count towards the limit as well, though this list has no elements at all.
        EXPECT_EQ(ReadAmf<std::vector<std::vector<bool>>>(repeat(named)).has_value(), isFine);
    }
    // Each list holds the one before ten times: 300 bytes would keep the reader busy for seconds.
    for (const int height : {3, 4}) {
        auto tower = std::make_shared<ValueArray>(ValueArray{.elements = std::vector<Value>(100, true)});
        for (int i = 0; i < height; ++i)
            tower = std::make_shared<ValueArray>(ValueArray{.elements = std::vector<Value>(10, tower)});
        // Height 3 stands for 100 * 10 * 10 * 10 = 100,000 values, which is accepted. Height 4
        // makes it a million.
        EXPECT_EQ(ReadAmf(WriteAmf(Value(tower))).has_value(), height == 3);
    }
}

// Objects that refer to the one before are not nested, yet are converted and freed one inside the other.
TEST_F(AmfTest, RefusesChainsThatWouldExhaustTheStack) {
    for (const int length : {900, 2000}) {
        const auto chain = std::make_shared<ValueArray>();
        for (int i = 0; i < length; ++i) {
            const auto link = std::make_shared<ValueObject>();
            // Points to the link before, which is already in the list and so is written as a
            // reference. The data stays flat, while following "next" goes through the whole chain.
            if (i > 0) link->members = {{"next", chain->elements.back()}};
            chain->elements.push_back(link);
        }
        const auto card = std::make_shared<ValueObject>();
        // The chain comes first, so that its links are written one after another. If "next" came
        // first, they would be nested in the data.
        card->members = {{"anything", chain}, {"next", chain->elements.back()}};
        const ByteArray data = WriteAmf(Value(card));
        EXPECT_EQ(ReadAmf(data).has_value(), length == 900);
        EXPECT_EQ(ReadAmf<std::shared_ptr<Card>>(data).has_value(), length == 900);
    }
}

TEST_F(AmfTest, WritesNothingThatIsTooDeepToBeReadAgain) {
    std::shared_ptr<Card> first;
    const auto lengthen = [&first] {
        // Puts a new card in front: the old first card becomes its next, and the new one takes its
        // place.
        const auto card = std::make_shared<Card>();
        card->next = std::exchange(first, card);
    };
    for (int i = 0; i < 255; ++i) lengthen();
    // 255 linked cards can be written and read. One more is refused on writing, so no file arises
    // that can't be read again.
    EXPECT_TRUE(ReadAmf<std::shared_ptr<Card>>(WriteAmf(first)));
    lengthen();
    EXPECT_THROW(WriteAmf(first), std::length_error);
}

TEST_F(AmfTest, ConvertsBagsThatContainThemselves) {
    const auto bag = std::make_shared<ValueObject>();
    bag->members = {{"name", "a"}, {"next", bag}};
    const auto card = std::static_pointer_cast<Card>(ToRecord(bag, Card::StaticRecordType()));
    // The record is finished and doesn't need the bag any more, so the bag's ring to itself can be
    // cut before the checks.
    bag->members.clear();
    EXPECT_EQ(card->next, card);
    card->next = nullptr;
}

TEST_F(AmfTest, CopiesComparesAndConvertsRecords) {
    Card card;
    card.name = "a";
    card.parts = {std::make_shared<Thing>()};
    // Only the base type is known here, but the clone must be a Card with the members of a Card.
    const auto copy = CloneRecord(static_cast<const Thing&>(card));
    ASSERT_TRUE(dynamic_cast<Card*>(copy.get()));
    // The modifier is unset in both, and that has to count as equal.
    EXPECT_TRUE(HaveEqualFields(card, *copy));
    card.modifier = 1;
    EXPECT_FALSE(HaveEqualFields(card, *copy));
    Thing thing;
    // The target is a plain Thing, so it takes the fields that the two types share.
    CopyFields(card, thing);
    EXPECT_EQ(thing.name, "a");
    const Field* const modifier = Card::StaticRecordType().FindField("modifier");
    ASSERT_TRUE(modifier);
    // The card's modifier is now 1 and the copy's is still unset; a number that is set sorts after
    // one that isn't.
    EXPECT_GT(modifier->operations->compare(modifier->Of(card), modifier->Of(std::as_const(*copy))), 0);
}

}  // namespace
}  // namespace platform
