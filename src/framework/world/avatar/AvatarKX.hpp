// An avatar of the game in the isometric world: it walks, and people tap their own to do something with it.
#pragma once

#include "framework/world/avatar/AvatarControler.hpp"
#include "framework/world/avatar/AvatarIso.hpp"

namespace platform {
class TouchEvent;
}

namespace framework {

class AvatarKX : public AvatarIso {
public:
    AvatarKX();

    void SetAvatarInfo(const driftpeak::core::Avatar& avatar) override;
    void Update(std::uint32_t frames) override;
    void Dispose() override;

private:
    explicit AvatarKX(std::shared_ptr<AvatarControler> controler);
    void OnTouch(platform::TouchEvent& event);

    const std::shared_ptr<AvatarControler> mControler;
};

}  // namespace framework
