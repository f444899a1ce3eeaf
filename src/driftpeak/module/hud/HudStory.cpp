/*
 * Holds the stories added during this object's life in a list, and the keys of those already read
 * in a game setting. Each call builds a SeenStories from that setting afresh. AddNewStory just
 * looks keys up in it, while GetStoryText adds keys and writes them back, so a story turns from
 * new to read only there.
 */
#include "driftpeak/module/hud/HudStory.hpp"

#include <algorithm>
#include <ranges>

#include "driftpeak/project/settings/GameSettings.hpp"

namespace driftpeak::screen {

using project::EGameSettings;
using project::GameSettings;

namespace {

// The stories that the player has seen, by keys such as "1_12": the map's id, then the node's.
class SeenStories {
public:
    SeenStories() {
        const platform::Value setting = GameSettings::GetInstance().Get(EGameSettings::MAP_STORIES_SEEN);
        // This works on a copy, so keys from Add reach the setting only through Save. Without a
        // stored object the set starts empty.
        if (const auto* const seen = setting.TryGet<std::shared_ptr<platform::ValueObject>>()) mSeen = **seen;
    }

    bool Has(std::int32_t mapId, std::int32_t nodeId) const { return mSeen.Find(Key(mapId, nodeId)); }
    void Add(std::int32_t mapId, std::int32_t nodeId) { mSeen.Set(Key(mapId, nodeId), true); }
    void Save() const {
        GameSettings::GetInstance().Set(EGameSettings::MAP_STORIES_SEEN,
                                        std::make_shared<platform::ValueObject>(mSeen));
    }

private:
    static std::string Key(std::int32_t mapId, std::int32_t nodeId) {
        return std::to_string(mapId) + '_' + std::to_string(nodeId);
    }

    platform::ValueObject mSeen;
};

}  // namespace

bool HudStory::AddNewStory(std::int32_t nodeId, std::int32_t mapId, const HudStoryData& story) {
    const bool isKnown = std::ranges::any_of(
        mStories, [=](const Story& known) { return known.mapId == mapId && known.nodeId == nodeId; });
    if (!isKnown) mStories.push_back({mapId, nodeId, story.description});
    const SeenStories seen;
    // The whole map counts, not just the node given: if node 12 of map 1 is read and node 13 is
    // not, adding 12 again still gives true.
    return std::ranges::any_of(mStories, [&seen, mapId](const Story& known) {
        return known.mapId == mapId && !seen.Has(mapId, known.nodeId);
    });
}

std::vector<std::string> HudStory::GetStoryText(std::int32_t mapId) {
    SeenStories seen;
    std::vector<std::string> texts;
    for (const Story& story : mStories | std::views::reverse) {
        if (story.mapId != mapId) continue;
        texts.push_back(story.description);
        seen.Add(mapId, story.nodeId);
    }
    // Without texts no key was added, so there is nothing to write.
    if (!texts.empty()) seen.Save();
    return texts;
}

}  // namespace driftpeak::screen
