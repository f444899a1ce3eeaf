// The ready-made decks of 15 cards: seven in the shop, and one that the player gets for reaching the second
// series.
#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace driftpeak::project {

using StarterCards = std::array<std::int32_t, 15>;  // the ids of the card templates, one for each copy

struct EStarterPack {
    std::int32_t id;
    std::int32_t shopItemId;   // `NOT_SOLD` if the shop doesn't sell it
    std::int32_t cost;         // in duel points, unless the catalogue has a price of its own
    std::int32_t visualFrame;  // the picture in "common_starterdeck_covers"
    // The chapter whose end brings an offer of this deck: worth so much, and with this item as a bonus. The
    // deck that isn't sold has none of it, nor the two texts below.
    std::int32_t chapterCompletedToUnlock;
    std::int32_t worthValue;
    std::int32_t bonusTemplateId;
    std::int32_t questTemplateIdNeeded;  // the shop sells the deck once this quest is done
    StarterCards cardTemplateIds;

    // These give the keys of texts in the section "shop".
    std::string Name() const { return TextKey("name"); }
    std::string Description() const { return IsSold() ? TextKey("description") : ""; }
    std::string UnlockText() const { return IsSold() ? TextKey("unlock") : ""; }

    static constexpr std::int32_t NOT_SOLD = -1;

    static std::span<const EStarterPack> GetStarterDeckList();
    // Null if there is no such deck.
    static const EStarterPack* GetStarterPackById(std::int32_t id);
    static const EStarterPack* GetStarterPackByShopItemId(std::int32_t shopItemId);
    static const EStarterPack* GetStarterPackByChapterCompleted(std::int32_t chapter);

private:
    bool IsSold() const { return shopItemId != NOT_SOLD; }
    std::string TextKey(std::string_view part) const;
};

}  // namespace driftpeak::project
