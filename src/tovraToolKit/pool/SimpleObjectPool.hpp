// Objects kept ready for hot code, which prepares each one it checks out.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <stdexcept>
#include <vector>

namespace tovra {

template <class T>
class SimpleObjectPool {
public:
    using Create = std::function<std::unique_ptr<T>()>;

    explicit SimpleObjectPool(Create create, std::int32_t minSize = 50)
        : mMinSize(minSize), mCreate(std::move(create)) {
        for (std::int32_t i = 0; i < minSize; ++i) Add();
    }

    void Add() {
        mFree.push_back(mCreate());
        ++mSize;
    }
    // Gives the object that was checked in last, or makes one when none is free.
    std::unique_ptr<T> CheckOut() {
        if (mFree.empty()) Add();
        auto object = std::move(mFree.back());
        mFree.pop_back();
        return object;
    }
    // Keeps the object for the next `CheckOut`, unless the pool has more than its minimum: then the object
    // goes.
    void CheckIn(std::unique_ptr<T> object) {
        if (mSize <= mMinSize)
            mFree.push_back(std::move(object));
        else
            --mSize;
    }
    // May be called once.
    void Dispose() {
        if (!mCreate)
            throw std::logic_error(
                "SimpleObjectPool :: Dispose : this simple object pool has allready been disposed");
        mCreate = nullptr;
        mFree.clear();
    }

    // Counts the objects that are free and those that are checked out.
    std::int32_t Size() const { return mSize; }
    std::int32_t FreeCount() const { return static_cast<std::int32_t>(mFree.size()); }

private:
    std::int32_t mMinSize;
    std::int32_t mSize = 0;
    Create mCreate;
    std::vector<std::unique_ptr<T>> mFree;
};

}  // namespace tovra
