// The plate of one side: its picture, name and life points.
#pragma once

#include <optional>

#include "driftpeak/duel/DuelObject.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "platform/text/TextField.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class PlayerTag : public platform::DisplayContainer {
public:
    static constexpr platform::Point SIZE{118, 127};

    explicit PlayerTag(Side side) : mSide(side) {}

    // Lets the shown life points count up or down to this number.
    void SetCurrentHP(std::int32_t hp);
    void SetName(const std::string& name);
    void SetPicture(const platform::DisplayPointer& picture);

protected:
    void OnCreated() override;

private:
    void CountOn();

    const Side mSide;
    std::optional<std::int32_t> mShownHP;
    std::int32_t mHP = 0;
    std::shared_ptr<platform::TextField> mHpTxt;
    std::shared_ptr<platform::TextField> mNameTxt;
};

}  // namespace driftpeak::screen::cardgame
