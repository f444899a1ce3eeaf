#include "driftpeak/module/cardgame/powerup/PowerUpDisc.hpp"

#include "driftpeak/duel/OperatorUtil.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "mobile/asset/AssetCreationUtil.hpp"
#include "platform/base/Text.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::cardgame {

namespace {

// On the lower edge of the disc, which the tray shows 0.4 times as large.
constexpr utils::GlintTextFormat AMOUNT{.x = 2, .y = 76, .width = 114, .height = 60, .size = 54};

// The text on the disc. Empty for power-ups that destroy or protect.
std::string GetAmount(const project::Effect& effect) {
    const bool isLife = effect.hpModifier != 0;
    const double amount = isLife ? effect.hpModifier : effect.atkModifier;
    if (!(amount > 0)) return "";
    const std::string_view sign =
        OperatorUtil::PowerUpStringRepresentation(isLife ? effect.hpOperatorId : effect.atkOperatorId);
    return std::string(sign.empty() ? "+" : sign) + platform::NumberToText(amount);
}

}  // namespace

platform::DisplayPointer CreatePowerUpDisc(std::int32_t powerUpTemplateId) {
    const auto disc = platform::Make<platform::DisplayContainer>();
    disc->AddChild(mobile::CreatePowerUpVisual(powerUpTemplateId));
    const auto powerUp = std::dynamic_pointer_cast<const project::PowerUpTemplate>(
        DuelSession::GetTemplateById(powerUpTemplateId));
    const std::string amount = powerUp && powerUp->effect ? GetAmount(*powerUp->effect) : "";
    if (!amount.empty()) disc->AddChild(utils::TextFieldFromFormat(AMOUNT, amount));
    return disc;
}

}  // namespace driftpeak::screen::cardgame
