// A fixed number of objects to borrow, which may grow by the same number each time all are taken.
#pragma once

#include <algorithm>
#include <cstdint>
#include <deque>
#include <functional>
#include <memory>
#include <stdexcept>

namespace util {

template <class T>
class ObjectPool {
public:
    using Factory = std::function<std::unique_ptr<T>()>;

    explicit ObjectPool(bool grow = false) : mGrow(grow) {}

    // Starts anew with so many objects. Without a factory, the factory given before makes them.
    void Allocate(std::uint32_t size, Factory factory = nullptr) {
        Deconstruct();
        if (factory) mFactory = std::move(factory);
        if (!mFactory) throw std::logic_error("nothing to instantiate.");
        mInitialSize = mSize = static_cast<std::int32_t>(size);
        Fill(mInitialSize);
    }

    // Gives the object that has been free for longest.
    std::unique_ptr<T> Take() {
        if (mFree.empty()) {
            if (!mGrow || mInitialSize == 0) throw std::runtime_error("object pool exhausted.");
            Fill(mInitialSize);
            mSize += mInitialSize;
        }
        auto object = std::move(mFree.front());
        mFree.pop_front();
        ++mUsageCount;
        return object;
    }
    // Ignored if no object is taken.
    void GiveBack(std::unique_ptr<T> object) {
        if (mUsageCount == 0) return;
        --mUsageCount;
        mFree.push_back(std::move(object));
    }

    std::int32_t Size() const { return mSize; }
    std::int32_t UsageCount() const { return mUsageCount; }
    std::int32_t WasteCount() const { return mSize - mUsageCount; }

    // Calls a function with each free object.
    template <class Function>
    void Initialze(Function function) {
        for (const auto& object : mFree) function(*object);
    }

    // Shrinks the pool to its first size, or to the number of objects that are taken, if that is more.
    void Purge() {
        mSize = std::max(mUsageCount, mInitialSize);
        const auto freeCount = static_cast<std::size_t>(mSize - mUsageCount);
        if (mFree.size() > freeCount) mFree.resize(freeCount);
    }
    void Deconstruct() { mFree.clear(); }

private:
    void Fill(std::int32_t count) {
        for (std::int32_t i = 0; i < count; ++i) mFree.push_back(mFactory());
    }

    bool mGrow;
    Factory mFactory;
    std::int32_t mInitialSize = 0;
    std::int32_t mSize = 0;
    std::int32_t mUsageCount = 0;
    std::deque<std::unique_ptr<T>> mFree;
};

}  // namespace util
