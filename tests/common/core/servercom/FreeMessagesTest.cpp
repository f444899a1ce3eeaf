/*
 * Hands FreeMessages lists and records that contain themselves, and checks through weak pointers
 * and use counts which of them are let go. Loops made of Values have to be broken, while a list
 * that is merely used twice, or a record that points to itself through a typed field, stays as it
 * was.
 */
#include "common/core/servercom/FreeMessages.hpp"

#include <gtest/gtest.h>

#include "platform/record/Describe.hpp"

namespace common {
namespace {

using platform::Value;
using platform::ValueArray;

struct Parcel : platform::Record {
    RECORD(Parcel)
    Value content;
    std::vector<Value> more;
    std::shared_ptr<Parcel> owner;
};
DESCRIBE_RECORD(Parcel, platform::Record, platform::UNNAMED, content, more, owner)

TEST(FreeMessagesTest, FreesWhatContainsItselfAndNothingElse) {
    const auto sound = std::make_shared<Parcel>();
    sound->content = std::make_shared<ValueArray>(ValueArray{.elements = {1, 2}});
    // The same list three times over in one record, but no loop, so its two elements must survive.
    sound->more = {sound->content, sound->content};
    sound->owner = sound;

    // The outer list holds an inner one, which holds the outer one again; reference counts alone
    // would never free them.
    const auto makeLoop = [] {
        const auto list = std::make_shared<ValueArray>();
        list->elements = {std::make_shared<ValueArray>(ValueArray{.elements = {Value(list)}})};
        return list;
    };
    const auto withLoop = std::make_shared<Parcel>(), withItself = std::make_shared<Parcel>();
    withLoop->content = makeLoop();
    withItself->more = {std::make_shared<ValueArray>(
        ValueArray{.elements = {Value(std::shared_ptr<platform::Record>(withItself))}})};

    std::vector<Value> messages{makeLoop()};
    for (const auto& parcel : {sound, withLoop, withItself})
        messages.push_back(std::shared_ptr<platform::Record>(parcel));
    // Weak pointers are taken before the messages are moved away, as they don't keep the lists
    // alive.
    const std::weak_ptr<ValueArray> untyped = *messages[0].TryGet<std::shared_ptr<ValueArray>>();
    const std::weak_ptr<ValueArray> typed = *withLoop->content.TryGet<std::shared_ptr<ValueArray>>();
    FreeMessages(std::move(messages));

    EXPECT_TRUE(untyped.expired());
    EXPECT_TRUE(typed.expired());
    // Only the local variable is left, so the record's hold on itself is gone.
    EXPECT_EQ(withItself.use_count(), 1);
    EXPECT_EQ((*sound->content.TryGet<std::shared_ptr<ValueArray>>())->elements.size(), 2u);
    // The owner was left alone; clearing it here ends the last loop, or the record would never be
    // freed.
    EXPECT_EQ(std::exchange(sound->owner, nullptr), sound);
}

}  // namespace
}  // namespace common
