// The formats in which data lies on disk and travels: zlib, zip and JSON.
#include <gtest/gtest.h>
#include <zlib.h>

#include <cmath>

#include "platform/base/Bytes.hpp"
#include "platform/data/Json.hpp"
#include "platform/data/ZipArchive.hpp"
#include "platform/data/Zlib.hpp"
#include "support/Zip.hpp"

namespace platform {
namespace {

using test::Zip;

TEST(Zlib, InflatesWhatItCompressed) {
    // Empty content is a valid result and must differ from the nullopt that stands for a failure.
    EXPECT_EQ(Inflate(Compress({})), ByteArray());
    for (const std::string& text : {std::string("short"), std::string(1'000'000, 'x')}) {
        const ByteArray data = Compress(AsBytes(text));
        EXPECT_EQ(Inflate(data), ToBytes(text));
        EXPECT_EQ(Inflate(data, text.size()), ToBytes(text)) << "The limit itself still fits";
        // The limit is on the inflated size: "short" passes with 5 and fails with 4, and it is
        // refused, not cut.
        EXPECT_EQ(Inflate(data, text.size() - 1), std::nullopt);
    }
}

TEST(Zlib, RefusesBrokenData) {
    ByteArray data = Compress(AsBytes("some content that is long enough"));
    EXPECT_EQ(Inflate({}), std::nullopt);
    EXPECT_EQ(Inflate(AsBytes("no zlib at all")), std::nullopt);
    // Tries each proper prefix, so a stream that merely stops early is never taken for a complete
    // one.
    for (std::size_t size = 0; size < data.size(); ++size)
        EXPECT_EQ(Inflate(std::span(data).first(size)), std::nullopt) << size;
    data.back() ^= std::byte{1};  // damages the check sum
    EXPECT_EQ(Inflate(data), std::nullopt);
}

TEST(ZipArchive, ReadsEntriesInOrder) {
    const std::string big(100'000, 'x');
    auto archive =
        ZipArchive::Open(Zip({{"z.txt", "content"}, {"folder/", ""}, {"folder/a", big}, {"empty", ""}}));
    ASSERT_TRUE(archive);
    // The archive is moved and the original destroyed, so all that reading needs must have
    // travelled along.
    const ZipArchive moved = std::move(*archive);
    archive.reset();
    ASSERT_EQ(moved.Count(), 4u);
    // Entries keep the order in which they were packed, "z.txt" first, and folders count as
    // entries.
    EXPECT_EQ(moved.Name(0), "z.txt");
    EXPECT_EQ(moved.Name(1), "folder/");
    EXPECT_EQ(moved.Read(0), ToBytes("content"));
    EXPECT_EQ(moved.Read(2), ToBytes(big));
    EXPECT_EQ(moved.Read(3), ByteArray());
    EXPECT_EQ(moved.Read(2, big.size() - 1), std::nullopt);
    // Index 4 is one past the last entry and gives an empty result instead of an error.
    EXPECT_EQ(moved.Read(4), std::nullopt);
    EXPECT_EQ(moved.Name(4), "");
}

TEST(ZipArchive, RefusesBrokenData) {
    ByteArray data = Zip({{"name", "content"}});
    EXPECT_FALSE(ZipArchive::Open({}));
    EXPECT_FALSE(ZipArchive::Open(ToBytes("no archive")));
    // A zip ends with a directory record of at least 22 bytes, so losing 10 makes the list of
    // entries unreadable.
    EXPECT_FALSE(ZipArchive::Open({data.begin(), data.end() - 10}));

    const std::size_t content = AsText(data).find("content");
    ASSERT_NE(content, std::string::npos) << "So short a content is stored as it is";
    // Changes the content but not the directory. The archive still opens, and the damage shows
    // when the entry is read and its check sum differs.
    data[content] ^= std::byte{1};
    const auto damaged = ZipArchive::Open(data);
    ASSERT_TRUE(damaged);
    EXPECT_EQ(damaged->Read(0), std::nullopt);
}

TEST(Json, KeepsValuesAndTheirOrder) {
    // Each text must come back character for character, which covers key order, an empty key and a
    // number beyond 32 signed bits.
    const char* const texts[] = {
        "null",
        "true",
        "-5",
        "0.1",
        "1e+300",
        "3000000000",
        R"("é \" \n 😀")",
        "[]",
        "{}",
        R"({"z":[1,2.5,{"deep":null}],"a":"text","":false})",
    };
    for (const std::string text : texts) {
        const auto value = ParseJson(text);
        ASSERT_TRUE(value) << text;
        EXPECT_EQ(ToJson(*value), text);
    }
    EXPECT_EQ(ParseJson("5.0"), Value(5));
    EXPECT_EQ(ParseJson("3000000000"), Value(3e9));
    EXPECT_EQ(ToJson(Value(5.0)), "5");
    // JSON has no notation for NaN, so null takes its place.
    EXPECT_EQ(ToJson(Value(NAN)), "null");
    // Writing replaces a byte that is not UTF-8 with U+FFFD, whereas parsing such a byte is
    // refused below.
    EXPECT_EQ(ToJson(Value(std::string("\xFF"))), "\"\uFFFD\"");
}

TEST(Json, RefusesWhatIsNone) {
    for (const char* const text : {"", "{", "[1,]", "nul", "{a:1}", "1 2", "\"\xFF\""})
        EXPECT_FALSE(ParseJson(text)) << text;
    EXPECT_FALSE(ParseJson(std::string(1'000'000, '[')));
    // These brackets match and would be valid JSON, so it is the depth that is refused, which
    // bounds nesting.
    EXPECT_FALSE(ParseJson(std::string(1000, '[') + std::string(1000, ']')));

    const auto array = std::make_shared<ValueArray>();
    // The array now contains itself, and writing it must throw instead of descending forever.
    array->elements.push_back(array);
    EXPECT_THROW(ToJson(array), std::invalid_argument);
    // Breaks the cycle of shared pointers, which would otherwise keep the array alive.
    array->elements.clear();
    EXPECT_THROW(ToJson(Date{0}), std::invalid_argument);
}

}  // namespace
}  // namespace platform
