// Makes messages that no sound server sends: with nulls, numbers beyond all limits, and records of other
// classes.
#pragma once

#include <memory>
#include <random>
#include <vector>

#include "platform/record/Record.hpp"

namespace hostile {

class Spoiler {
public:
    // Takes the classes of records. Where a member wants one class, the spoiler may put a class derived from
    // it.
    Spoiler(unsigned seed, std::vector<const platform::RecordType*> types)
        : mRandom(seed), mTypes(std::move(types)) {}

    // Fills a record's members, and also those of the records that they hold.
    void Fill(platform::Record& record, int depth = 0);

    // Draws a random number below the count.
    std::size_t Draw(std::size_t count) { return mRandom() % count; }

private:
    platform::Value MakeAny();
    platform::Value Derive(const platform::Value& value);

    std::mt19937 mRandom;
    std::vector<const platform::RecordType*> mTypes;
};

}  // namespace hostile
