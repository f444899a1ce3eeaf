// Opens the duels that the server starts between two players, and their tutorial.
#pragma once

#include "driftpeak/duel/DuelData.hpp"
#include "driftpeak/duel/ItemInstanceCreator.hpp"
#include "driftpeak/project/livepvp/LivePvpMessages.hpp"

namespace driftpeak::duel {

class LivePvpUtil {
public:
    // From now on, such a duel opens wherever the player is, unless they are in a duel already.
    static void AwaitDuels();

    static void LaunchLivePvpCombat(const project::StartDuelNotification& notification);
    static void LaunchPvpTuto();
    // True until the player has seen the tutorial of live duels.
    static bool IsLivePvpTutoNeeded();

    // The duel as the player with this number in the social network plays it.
    static DuelData MakeDuel(const project::StartDuelNotification& notification, double ownId,
                             const TemplateLookup& getTemplateById);
};

}  // namespace driftpeak::duel
