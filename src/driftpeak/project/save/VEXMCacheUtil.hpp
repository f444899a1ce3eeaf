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
    // Brings the document up to date. False while the caches hold no player, before a load for one: then the
    // document stays as it is.
    static bool SaveJSONCache(VEXMJSONSave& save);
    static void ClearCaches();
};

}  // namespace driftpeak::project
