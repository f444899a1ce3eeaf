// Kills the game while it saves: `savekill [times]`. Every start after that must find the same player in a
// whole state, and no older one than the last that the game had called saved: also when the player is logged
// in and has lost the device's settings, and when somebody starts a second game beside the first.
#include <poll.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstdlib>
#include <iostream>
#include <random>

#include "driftpeak/project/facebook/FacebookManagerMobile.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "platform/files/FolderLock.hpp"
#include "support/SavedPlayer.hpp"
#include "support/TraceLines.hpp"

namespace {

constexpr int DEFAULT_TIMES = 500;
constexpr int PLAYERS = 4;  // at a time, each with a device of their own

// What the game says on its way to the one that watches it.
struct News {
    bool isWhole;
    std::int32_t turn;
};

// Each turn changes the coins, and puts one more card into the collection: a state that mixes two turns
// shows.
void PlayTurn(test::SavedPlayer& player) {
    player.SetCoins(player.Coins() + 1);
    player.Items().PutItem(driftpeak::project::ObjectGenerator::CreateItemFromTemplateId(
        test::FIRST_CARD, driftpeak::project::VEXMData::GetNextId()));
}

std::int32_t CountCards(const test::SavedPlayer& player) {
    return static_cast<std::int32_t>(
        player.Items().GetItemListByAvatarId(driftpeak::core::SelectedAvatarId()).size());
}

// As the game does it: the session of an earlier run comes back behind the save, and may belong to another
// user.
void Start(test::SavedPlayer& player) {
    using namespace driftpeak::project;
    GameSettings::GetInstance().LoadFromSharedObject();
    common::ManagerA::SetManager(FacebookManagerMobile::DEFINITION, nullptr);
    const auto network = platform::Make<FacebookManagerMobile>();
    common::ManagerA::SetManager(FacebookManagerMobile::DEFINITION, network);
    player.Start();
    network->Login();
    GameSettings::GetInstance().Save();
    player.Store().Load();
}

void LoseSettings(test::SavedPlayer& player, bool withSession) {
    const std::filesystem::path folder = player.Runtime().StorageFolder() / "settings";
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (withSession || file.path().extension() == ".amf") std::filesystem::remove(file);
}

// Whether a game that is started now would run.
bool CanStartAnother(test::SavedPlayer& player) try {
    const platform::FolderLock lock(player.Runtime().StorageFolder());
    return true;
} catch (const platform::FolderInUse&) {
    return false;
}

[[noreturn]] void Play(test::SavedPlayer& player, int newsPipe, std::int32_t cardsBeforeTurns) {
    const auto tell = [&] {
        const std::int32_t turn = player.Coins();
        const News news{CountCards(player) == cardsBeforeTurns + turn, turn};
        if (write(newsPipe, &news, sizeof news) != sizeof news) _exit(1);
    };
    const platform::FolderLock lock(player.Runtime().StorageFolder());
    Start(player);
    for (;;) {
        tell();
        PlayTurn(player);
        player.Save();
    }
}

// False when a game says nothing for a long time: a copy of a process with threads may wait for ever.
bool HasNews(int newsPipe) {
    constexpr int LONG = 20'000;
    pollfd news{newsPipe, POLLIN, 0};
    return poll(&news, 1, LONG) > 0;
}

// Lets the game save once, to see how long that takes, and sleeps into the next time. Gives the last turn
// told.
std::int32_t WatchASave(int newsPipe, std::mt19937& random, News news) {
    const auto begin = std::chrono::steady_clock::now();
    if (!HasNews(newsPipe) || read(newsPipe, &news, sizeof news) != sizeof news) return news.turn;
    const std::chrono::duration<double, std::micro> length = std::chrono::steady_clock::now() - begin;
    usleep(std::uniform_int_distribution<useconds_t>(0, static_cast<useconds_t>(length.count()))(random));
    return news.turn;
}

// The last turn told before the end.
std::int32_t ReadLastTurn(int newsPipe, News news) {
    while (read(newsPipe, &news, sizeof news) == sizeof news) continue;
    return news.turn;
}

// Gives the number of their cards. In a process of its own, as the game starts threads: copies of a process
// with threads may wait for ever.
std::int32_t CreatePlayer(test::SavedPlayer& player) {
    int pipes[2];
    if (pipe(pipes) != 0) return 0;
    const pid_t game = fork();
    if (game == 0) {
        Start(player);
        player.Store().ResetData();  // a player who belongs to the user
        player.SetCoins(0);
        player.Save();
        const std::int32_t cards = CountCards(player);
        _exit(write(pipes[1], &cards, sizeof cards) == sizeof cards ? 0 : 1);
    }
    close(pipes[1]);
    std::int32_t cards = 0;
    const bool hasEnded = HasNews(pipes[0]);
    if (!hasEnded) kill(game, SIGKILL);
    if (read(pipes[0], &cards, sizeof cards) != sizeof cards) cards = 0;
    close(pipes[0]);
    waitpid(game, nullptr, 0);
    return hasEnded ? cards : CreatePlayer(player);
}

// True when every start found what it should.
bool Watch(int times, unsigned seed) {
    test::SavedPlayer player;
    common::ManagerA::EngineCom->Logout();  // offline
    const std::int32_t cardsBeforeTurns = CreatePlayer(player);
    if (cardsBeforeTurns == 0) return false;

    std::mt19937 random(seed);
    std::int32_t savedTurn = 0;
    for (int i = 0; i < times; ++i) {
        if (i % 3 == 1) LoseSettings(player, i % 2 == 0);
        int pipes[2];
        if (pipe(pipes) != 0) return false;
        const pid_t game = fork();
        if (game == 0) Play(player, pipes[1], cardsBeforeTurns);
        close(pipes[1]);
        if (!HasNews(pipes[0])) {
            kill(game, SIGKILL);
            waitpid(game, nullptr, 0);
            close(pipes[0]);
            --i;
            continue;
        }
        News first{};
        if (read(pipes[0], &first, sizeof first) != sizeof first) return false;
        if (CanStartAnother(player)) {
            std::cerr << "A second game can be started beside the first" << std::endl;
            return false;
        }
        const News last{true, WatchASave(pipes[0], random, first)};
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
        // What was written last may not have been told any more.
        if (!first.isWhole || first.turn < savedTurn || first.turn > savedTurn + 1) {
            std::cerr << "Start " << i << " found turn " << first.turn << " after " << savedTurn
                      << (first.isWhole ? "" : ", and not all of it") << std::endl;
            return false;
        }
        savedTurn = ReadLastTurn(pipes[0], last);
        close(pipes[0]);
    }
    std::cout << times << " kills in " << savedTurn << " saves: every start found the last state"
              << std::endl;
    return true;
}

}  // namespace

int main(int count, char** arguments) {
    const int times = count > 1 ? std::atoi(arguments[1]) : DEFAULT_TIMES;
    const test::TraceLines quiet;
    for (unsigned player = 1; player <= PLAYERS; ++player)
        if (fork() == 0) return Watch(times / PLAYERS, player) ? 0 : 1;
    bool isGood = true;
    for (int status = 0; wait(&status) > 0;) isGood &= status == 0;
    return isGood ? 0 : 1;
}
