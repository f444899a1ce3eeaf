/*
 * Maps three currencies to fixed frame numbers, and logs a warning for any other.
 */
#include "driftpeak/project/currency/ECurrencyTypeToCurrencyFrame.hpp"

#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

std::int32_t ECurrencyTypeToCurrencyFrame::GetFrameByCurrencyTypeId(core::CurrencyTypes currency) {
    switch (currency) {
        // These numbers have to follow the order of the pictures in the icon, not the values of
        // the enum.
        case core::CurrencyTypes::RMT:
            return 0;
        case core::CurrencyTypes::CARD_PIECE:
            return 1;
        case core::CurrencyTypes::INGAME:
            return 2;
        default:
            tovra::Log::Report(
                "com.ziruvurizor.driftpeak.project.currency.enumeration."
                "ECurrencyTypeToCurrencyFrame::GetFrameByCurrencyTypeId",
                "Unable to find currency type id : " + std::to_string(static_cast<std::int32_t>(currency)),
                tovra::Log::WARNING);
            // This is no valid frame, so callers have to check for it before they show one.
            return NO_FRAME;
    }
}

}  // namespace driftpeak::project
