/*
 * Keeps the ids of unsent duels in memory and mirrors them in GameSettings, from where
 * LoadUnsentDuels reads them back. Changes go through SetUnsentDuels, which keeps the two alike.
 */
#include "driftpeak/project/arena/ArenaCacheLogic.hpp"

#include "driftpeak/project/settings/GameSettings.hpp"

namespace driftpeak::project {

void ArenaCacheLogic::LoadUnsentDuels() {
    mUnsentDuels.clear();
    const platform::Value stored = GameSettings::GetInstance().Get(EGameSettings::ARENA_UNSENT_DUELS);
    // If nothing fitting is stored, the list stays empty.
    if (const auto* const list = stored.TryGet<std::shared_ptr<platform::ValueArray>>())
        for (const platform::Value& id : (*list)->elements) mUnsentDuels.push_back(id.ToInt());
}

void ArenaCacheLogic::SetUnsentDuels(std::vector<std::int32_t> duels) {
    if (duels == mUnsentDuels) return;
    mUnsentDuels = std::move(duels);
    const auto list = std::make_shared<platform::ValueArray>();
    list->elements.assign(mUnsentDuels.begin(), mUnsentDuels.end());
    GameSettings::GetInstance().Set(EGameSettings::ARENA_UNSENT_DUELS, list);
}

void ArenaCacheLogic::PutUnsentDuel(double opponentExternalId) {
    const std::int32_t id = platform::ToInt32(opponentExternalId);
    if (std::ranges::find(mUnsentDuels, id) != mUnsentDuels.end()) return;
    // Works on a copy, because SetUnsentDuels compares with the member: an id added there directly
    // would look unchanged and never be stored.
    std::vector<std::int32_t> duels = mUnsentDuels;
    duels.push_back(id);
    SetUnsentDuels(std::move(duels));
}

}  // namespace driftpeak::project
