// Anything that a trigger can name and an effect can hit, in four bytes that compare by what they mean.
#pragma once

#include <algorithm>
#include <boost/container/small_vector.hpp>
#include <cstdint>
#include <string_view>

namespace driftpeak::duel {

inline constexpr int NBR_CARD_SLOTS = 6;

enum class Side : std::uint8_t { LOCAL, OPPONENT };
constexpr Side Opposing(Side side) { return side == Side::LOCAL ? Side::OPPONENT : Side::LOCAL; }

// A lane runs over both mats. On each it has two slots: the first takes a monster, the second a spell.
enum class ECardChannel : std::uint8_t { NONE, CHANNEL_1, CHANNEL_2, CHANNEL_3 };
inline constexpr ECardChannel LANES[] = {ECardChannel::CHANNEL_1, ECardChannel::CHANNEL_2,
                                         ECardChannel::CHANNEL_3};
constexpr std::size_t LaneIndex(ECardChannel channel) { return static_cast<std::size_t>(channel) - 1; }
constexpr int FirstCardSlotIndex(ECardChannel channel) { return 2 * static_cast<int>(LaneIndex(channel)); }
constexpr int SecondCardSlotIndex(ECardChannel channel) { return FirstCardSlotIndex(channel) + 1; }
constexpr ECardChannel ChannelOfSlot(int slot) {
    return slot < 0 ? ECardChannel::NONE : static_cast<ECardChannel>(slot / 2 + 1);
}
constexpr std::string_view ToText(ECardChannel channel) {
    constexpr std::string_view TEXTS[] = {"Invalid channel", "Channel 1", "Channel 2", "Channel 3"};
    return TEXTS[static_cast<int>(channel)];
}

// The place of a card in `DuelState::cards`.
using CardIndex = std::uint16_t;
inline constexpr CardIndex NO_CARD = 0xFFFF;

class DuelObject {
public:
    enum class Kind : std::uint8_t { NONE, PLAYER, CHANNEL, SLOT, CARD };

    constexpr DuelObject() = default;  // stands for nothing, such as the card in an empty slot
    constexpr DuelObject(Side side) : DuelObject(Kind::PLAYER, static_cast<int>(side)) {}
    constexpr DuelObject(ECardChannel channel) : DuelObject(Kind::CHANNEL, static_cast<int>(channel)) {}
    static constexpr DuelObject Slot(Side side, int slot) {
        return {Kind::SLOT, static_cast<int>(side) * NBR_CARD_SLOTS + slot};
    }
    static constexpr DuelObject Card(CardIndex card) {
        return card == NO_CARD ? DuelObject() : DuelObject(Kind::CARD, card);
    }

    constexpr Kind GetKind() const { return mKind; }
    constexpr bool IsCard() const { return mKind == Kind::CARD; }
    constexpr bool IsPlayer() const { return mKind == Kind::PLAYER; }
    constexpr explicit operator bool() const { return mKind != Kind::NONE; }

    // Call only the one that fits what the object is.
    constexpr CardIndex AsCard() const { return mNumber; }
    constexpr Side AsPlayer() const { return static_cast<Side>(mNumber); }
    constexpr ECardChannel AsChannel() const { return static_cast<ECardChannel>(mNumber); }
    constexpr Side SideOfSlot() const { return static_cast<Side>(mNumber / NBR_CARD_SLOTS); }
    constexpr int IndexOfSlot() const { return mNumber % NBR_CARD_SLOTS; }

    constexpr bool operator==(const DuelObject&) const = default;

private:
    constexpr DuelObject(Kind kind, int number) : mKind(kind), mNumber(static_cast<std::uint16_t>(number)) {}

    Kind mKind = Kind::NONE;
    std::uint16_t mNumber = 0;
};

// A list that has room for all cards of both mats and a graveyard without allocating memory.
using DuelObjects = boost::container::small_vector<DuelObject, 48>;

template <class Condition>
void RemoveIf(DuelObjects& objects, Condition condition) {
    objects.erase(std::remove_if(objects.begin(), objects.end(), condition), objects.end());
}

}  // namespace driftpeak::duel
