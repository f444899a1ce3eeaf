// Kills the game while it saves: `savekill [times]`. Every start after that must find a whole state, and no
// older one than the last that the game had called saved.
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstdlib>
#include <iostream>
#include <random>

#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "support/SavedPlayer.hpp"
#include "support/TraceLines.hpp"

namespace {

constexpr int DEFAULT_TIMES = 500;
constexpr int PLAYERS = 4;  // at a time, each with a device of his own
constexpr std::chrono::microseconds LONGEST_LIFE{30'000};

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

[[noreturn]] void Play(test::SavedPlayer& player, int newsPipe, std::int32_t cardsBeforeTurns) {
    const auto tell = [&] {
        const std::int32_t turn = player.Coins();
        const News news{CountCards(player) == cardsBeforeTurns + turn, turn};
        if (write(newsPipe, &news, sizeof news) != sizeof news) _exit(1);
    };
    player.Start();
    for (;;) {
        tell();
        PlayTurn(player);
        player.Save();
    }
}

// The last turn told before the end.
std::int32_t ReadLastTurn(int newsPipe, News news) {
    while (read(newsPipe, &news, sizeof news) == sizeof news) continue;
    return news.turn;
}

// True when every start found what it should.
bool Watch(int times, unsigned seed) {
    test::SavedPlayer player;
    player.Start();
    player.SetCoins(0);
    player.Save();
    const std::int32_t cardsBeforeTurns = CountCards(player);

    std::mt19937 random(seed);
    std::uniform_int_distribution<useconds_t> life(0, LONGEST_LIFE.count());
    std::int32_t savedTurn = 0;
    for (int i = 0; i < times; ++i) {
        int pipes[2];
        if (pipe(pipes) != 0) return false;
        const pid_t game = fork();
        if (game == 0) Play(player, pipes[1], cardsBeforeTurns);
        close(pipes[1]);
        News first{};
        if (read(pipes[0], &first, sizeof first) != sizeof first) return false;
        usleep(life(random));
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
        // What was written last may not have been told any more.
        if (!first.isWhole || first.turn < savedTurn || first.turn > savedTurn + 1) {
            std::cerr << "Start " << i << " found turn " << first.turn << " after " << savedTurn
                      << (first.isWhole ? "" : ", and not all of it") << std::endl;
            return false;
        }
        savedTurn = ReadLastTurn(pipes[0], first);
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
