// The plate of one side: its picture, name and life points.
#pragma once

#include "driftpeak/module/cardgame/rules/DuelObject.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "platform/text/TextField.hpp"

namespace driftpeak::screen::cardgame {

class PlayerTag : public platform::DisplayContainer {
public:
    static constexpr platform::Point SIZE{118, 127};

    explicit PlayerTag(Side side) : mSide(side) {}

    void SetCurrentHP(std::int32_t hp) { mHpTxt->SetText(std::to_string(hp)); }
    void SetName(const std::string& name);
    void SetPicture(const platform::DisplayPointer& picture);

protected:
    void OnCreated() override;

private:
    const Side mSide;
    std::shared_ptr<platform::TextField> mHpTxt;
    std::shared_ptr<platform::TextField> mNameTxt;
};

}  // namespace driftpeak::screen::cardgame
