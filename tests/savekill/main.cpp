// Kills the game while it saves: `savekill [times]`. Every start after that must find the same player in a
// whole state, and no older one than the last that the game had called saved: also when the player is logged
// in and has lost the device's settings, and when somebody starts a second game beside the first.
#include <cstdlib>
#include <iostream>
#include <random>

#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "platform/files/FolderLock.hpp"
#include "support/DoomedGame.hpp"
#include "support/SavedPlayer.hpp"
#include "support/TraceLines.hpp"

namespace {

constexpr int DEFAULT_TIMES = 500;
constexpr int PLAYERS = 4;  // at a time, each with a device of their own

// What a game tells the process that watches it, before it is killed.
struct News {
    bool isWhole;
    std::int32_t turn;
};
using Game = test::DoomedGame<News>;

// Changes the coins, and puts one more card into the collection. So a save that mixes two turns is noticed.
void PlayTurn(test::SavedPlayer& player) {
    player.SetCoins(player.Coins() + 1);
    player.Items().PutItem(driftpeak::project::ObjectGenerator::CreateItemFromTemplateId(
        test::FIRST_CARD, driftpeak::project::VEXMData::GetNextId()));
}

std::int32_t CountCards(const test::SavedPlayer& player) {
    return static_cast<std::int32_t>(
        player.Items().GetItemListByAvatarId(driftpeak::core::SelectedAvatarId()).size());
}

// True if a second game could be started now, which must not be.
bool CanStartAnother(const test::DoomedDevice& device) try {
    const platform::FolderLock lock(device.storage);
    return true;
} catch (const platform::FolderInUse&) {
    return false;
}

// Starts the game without a connection.
void Start(test::SavedPlayer& player, const test::DoomedDevice& device) {
    player.Runtime().KeepStorageIn(device.storage);
    common::ManagerA::EngineCom->Logout();
    player.StartWithSession();
}

void Play(const test::DoomedDevice& device, const Game::Tell& tell, std::int32_t cardsBeforeTurns) {
    const platform::FolderLock lock(device.storage);
    test::SavedPlayer player;
    Start(player, device);
    for (;;) {
        const std::int32_t turn = player.Coins();
        tell({CountCards(player) == cardsBeforeTurns + turn, turn});
        PlayTurn(player);
        player.Save();
    }
}

// Makes a new player, and gives the number of their cards. Nothing if that fails.
std::optional<std::int32_t> CreatePlayer(const test::DoomedDevice& device) {
    return test::DoomedGame<std::int32_t>([&](const auto& tell) {
               test::SavedPlayer player;
               Start(player, device);
               player.Store().ResetData();  // makes a player who belongs to the user that is logged in
               player.SetCoins(0);
               player.Save();
               tell(CountCards(player));
           })
        .Read();
}

// Kills one game after the other. True if each start found the player's last state.
bool Watch(int times, unsigned seed) {
    const test::DoomedDevice device;
    const auto cardsBeforeTurns = CreatePlayer(device);
    if (!cardsBeforeTurns) return false;

    std::mt19937 random(seed);
    std::int32_t savedTurn = 0;
    for (int i = 0; i < times; ++i) {
        if (i % 3 == 1) device.LoseSettings(i % 2 == 0);
        Game game([&](const Game::Tell& tell) { Play(device, tell, *cardsBeforeTurns); });
        const auto first = game.Read();
        if (!first) return false;
        if (CanStartAnother(device)) {
            std::cerr << "A second game can be started beside the first" << std::endl;
            return false;
        }
        // The game may have been killed after it had written a turn, and before it could tell it.
        if (!first->isWhole || first->turn < savedTurn || first->turn > savedTurn + 1) {
            std::cerr << "Start " << i << " found turn " << first->turn << " after " << savedTurn
                      << (first->isWhole ? "" : ", and not all of it") << std::endl;
            return false;
        }
        savedTurn = game.KillBetweenNews(random, *first).turn;
    }
    std::cout << times << " kills in " << savedTurn << " saves: every start found the last state"
              << std::endl;
    return true;
}

}  // namespace

int main(int count, char** arguments) {
    const int times = count > 1 ? std::atoi(arguments[1]) : DEFAULT_TIMES;
    const test::TraceLines quiet;
    const auto watch = [times](unsigned player) { return Watch(times / PLAYERS, player); };
    return test::WatchSideBySide(PLAYERS, watch) ? 0 : 1;
}
