// Calls whoever asked for it in every logic-frame pass: by falling priority, then in the order of
// registration.
//
//     UpdateManager::GetInstance().RegisterForUpdate({this, &MapCamera::Update}, 2);
//
// During a pass, targets may register and unregister themselves and others: a newcomer is first called by the
// next pass, and one that is unregistered or gone is called no more. One that throws is logged, and those
// behind it have their turn.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "platform/base/Callback.hpp"

namespace common {

// Takes the number of logic frames since the target's last call.
using UpdateCallback = platform::Callback<void(std::uint32_t frames)>;

class UpdateManager : public platform::IDisposable {
public:
    // The manager that the game loop drives.
    static UpdateManager& GetInstance();

    // A target that is registered again with another priority moves behind those that have it already.
    void RegisterForUpdate(UpdateCallback target, std::int32_t priority = 0);
    void UnregisterForUpdate(const UpdateCallback& target);

    void Update(std::uint32_t frames);
    // A line for each target, for people to read. The last one is called first.
    std::string ToText() const;
    // Forgets every target.
    void Dispose() override;

private:
    struct Registration {
        UpdateCallback target;
        std::int32_t priority;
    };

    void Place(Registration registration);

    std::vector<Registration> mTargets;  // in the order of their calls
    std::vector<Registration> mPending;  // registered during the pass
    std::size_t mNext = 0;               // position of the pass's next target
    bool mIsInsidePass = false;
};

}  // namespace common
