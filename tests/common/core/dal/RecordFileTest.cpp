/*
 * Checks that ReadRecords unpacks a compressed AMF list and keeps the records of the wanted class.
 */
#include "common/core/dal/RecordFile.hpp"

#include <gtest/gtest.h>

#include "common/core/servercom/ChannelMessages.hpp"

namespace common {
namespace {

tovra::FileContent Pack(const platform::Value& value) {
    return std::make_shared<platform::ByteArray>(platform::Compress(platform::WriteAmf(value)));
}

TEST(RecordFile, GivesTheRecordsOfAKindAndNothingWithoutAList) {
    // Comes before any reading, so that the message classes are known when the records are
    // decoded.
    RegisterChannelMessages();
    const auto server = std::make_shared<Server>();
    server->dns = "zone";
    const auto list = std::make_shared<platform::ValueArray>();
    // A record of another class and a null entry are left out without spoiling the list.
    list->elements = {std::make_shared<PingRequest>(), server, nullptr};
    const auto servers = ReadRecords<Server>(Pack(list));
    ASSERT_TRUE(servers);
    ASSERT_EQ(servers->size(), 1u);
    EXPECT_EQ(servers->front()->dns, "zone");

    // An empty list is still a result; a single record, bytes that hold no packed list, and null
    // give none.
    EXPECT_TRUE(ReadRecords<Server>(Pack(std::make_shared<platform::ValueArray>())));
    EXPECT_FALSE(ReadRecords<Server>(Pack(server)));
    EXPECT_FALSE(ReadRecords<Server>(std::make_shared<platform::ByteArray>(10)));
    EXPECT_FALSE(ReadRecords<Server>(nullptr));
}

}  // namespace
}  // namespace common
