// Arithmetic of the effects: how an operator and an amount change attack and life points.
#pragma once

#include <cstdint>
#include <string_view>

#include "driftpeak/project/inventory/CardVocabulary.hpp"

namespace driftpeak::duel {

// Cuts a real toward zero, and keeps it within 32 bits. What is no finite number gives 0.
std::int32_t ToClampedInt32(double value);

struct OperatorUtil {
    // Dividing by 0 gives 0. Without an operator the value stays.
    static std::int32_t ApplyOperator(project::Operators operatorId, double value, double modifier);

    static constexpr bool IsPositiveOperator(project::Operators operatorId) {
        return operatorId == project::Operators::PLUS || operatorId == project::Operators::TIMES;
    }

    // The sign before an amount in the texts of power-ups.
    static std::string_view PowerUpStringRepresentation(project::Operators operatorId);
};

}  // namespace driftpeak::duel
