// Moves the player's state between the save document and the managers' caches. The only place that knows what
// belongs to whom.
#pragma once

#include "driftpeak/project/save/VEXMJSONSave.hpp"

namespace driftpeak::project {

class VEXMCacheUtil {
public:
    VEXMCacheUtil() = delete;

    // Replaces whatever is in the caches. From then on, they share the document's records.
    static void SetJSONCache(const VEXMJSONSave& save);
    // Fills the caches from a save of the older form, which knows nothing of friends.
    static void SetCache(const PlayerInfo& save);
    // Brings a document of either form up to date. False while the caches hold no player, before a load for
    // one: then the document stays as it is.
    static bool SaveJSONCache(PlayerInfo& save);
    static void ClearCaches();
};

}  // namespace driftpeak::project
