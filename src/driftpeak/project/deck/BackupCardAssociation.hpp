// Backup cards stand in for the cards of the first deck: every player has them, and so can always duel.
#pragma once

#include <algorithm>
#include <cstdint>

namespace driftpeak::project::BackupCardAssociation {

struct Pair {
    std::int32_t normalTemplateId;
    std::int32_t backupTemplateId;
};
inline constexpr Pair PAIRS[] = {{82, 1456}, {88, 1457}, {89, 1458}, {91, 1459}, {93, 1460}};

constexpr bool GetTemplateIsBackup(std::int32_t templateId) {
    return std::ranges::find(PAIRS, templateId, &Pair::backupTemplateId) != std::end(PAIRS);
}
// The card for which a backup stands in. Any other card stands for itself.
constexpr std::int32_t GetNormalId(std::int32_t templateId) {
    const auto pair = std::ranges::find(PAIRS, templateId, &Pair::backupTemplateId);
    return pair != std::end(PAIRS) ? pair->normalTemplateId : templateId;
}

}  // namespace driftpeak::project::BackupCardAssociation
