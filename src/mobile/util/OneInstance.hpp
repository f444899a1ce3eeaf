// The base of a class that has a single object, which everybody finds by `GetInstance`. The game makes it
// once, and each test anew:
//
//     class PopupManager : public mobile::OneInstance<PopupManager> { … };
//     PopupManager::GetInstance().Show(data);
#pragma once

#include <stdexcept>
#include <utility>

namespace mobile {

template <class T>
class OneInstance {
public:
    static T& GetInstance() {
        if (!sInstance) throw std::logic_error("The screens are used before their start or after their end");
        return static_cast<T&>(*sInstance);
    }
    OneInstance(const OneInstance&) = delete;
    OneInstance& operator=(const OneInstance&) = delete;

protected:
    OneInstance() : mPrevious(std::exchange(sInstance, this)) {}
    ~OneInstance() { sInstance = mPrevious; }

private:
    inline static OneInstance* sInstance = nullptr;
    OneInstance* mPrevious;
};

}  // namespace mobile
