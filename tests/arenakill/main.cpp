// Kills the game around the end of arena duels: `arenakill [times]`. Whatever had been written by then, on
// the device or by the game server inside the game, every start after that must find each duel counted once,
// and each win that the server knew. Nobody may be asked which of two saves to keep.
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <iostream>
#include <random>
#include <tuple>

#include "driftpeak/project/arena/ArenaManagerVEX.hpp"
#include "driftpeak/project/save/SyncPopupData.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "driftpeak/project/server/ServerState.hpp"
#include "support/DoomedGame.hpp"
#include "support/FakeScreens.hpp"
#include "support/Folders.hpp"
#include "support/SavedPlayer.hpp"
#include "support/TraceLines.hpp"

namespace {

using namespace driftpeak::project;
using enum MatchResultTypes;

constexpr int DEFAULT_TIMES = 200;
constexpr int PLAYERS = 4;  // at a time, each with a device of their own
constexpr double MINUTE = 60'000;
constexpr double DAY = 24 * 60 * MINUTE;

// What a game tells the process that watches it, before it is killed.
struct News {
    char fault[100];     // empty for none
    std::int32_t begun;  // how many duels the player has begun so far, won and lost
    std::int32_t won;
    std::int32_t lost;
    // After a win, the last game was killed when only the device or only the server knew of it.
    bool didOneKnowMore;
};
using Game = test::DoomedGame<News>;

std::shared_ptr<ServerPlayer> ReadServersPlayer() {
    const ServerState state = ServerStateFile::Read();
    return state.players.empty() ? nullptr : state.players.front();
}

// A player who wins each duel that they can finish.
class Fighter {
public:
    explicit Fighter(const test::DoomedDevice& device) {
        mPlayer.Runtime().KeepStorageIn(device.storage);
        std::filesystem::create_directory_symlink(test::ApplicationFolder() / "config",
                                                  mPlayer.Runtime().ApplicationFolder() / "config");
        common::ManagerA::SetManager(ArenaManagerVEX::DEFINITION, mArena);
        mPlayer.ConnectInside();
    }

    // Tells what the game has found at its start, and then the news after every duel.
    void Play(const Game::Tell& tell) {
        const auto before = ReadServersPlayer();
        if (before) mPlayer.Runtime().clock.SetCalendar(before->matches->lastDateGenerated->time + MINUTE);
        mPlayer.StartWithSession();
        const bool didOneKnowMore = before && CountWins(*before->matches) != CountWins(*Set());
        EnterArena();
        News news = Describe(FindFault(before.get()), 0);
        news.didOneKnowMore = didOneKnowMore;
        tell(news);
        for (;;) {
            Fight(tell);
            tell(Describe("", 0));
        }
    }

private:
    std::shared_ptr<Matches> Set() const { return mArena->GetCurrentUserMatches(); }
    static std::ptrdiff_t CountWins(const Matches& set) {
        return std::ranges::count(set.duels, VICTORY, &DuelArena::matchResultId);
    }

    // Does what the arena's screen does when it opens.
    void EnterArena() {
        mArena->LoseUnfinishedDuels();
        const auto& deck = VEXMDefaultDataUtil::DEFAULT_DECK;
        Await([&](const auto& onDone) { mArena->GetArenaDuel({deck.begin(), deck.end()}, onDone); });
    }

    void Fight(const Game::Tell& tell) {
        const auto& duels = Set()->duels;
        const auto next = std::ranges::find(duels, PENDING, &DuelArena::matchResultId);
        if (next == duels.end()) {
            auto& clock = mPlayer.Runtime().clock;
            clock.SetCalendar(clock.CalendarNow() + DAY);
            return EnterArena();
        }
        const double opponent = (*next)->externalId;
        tell(Describe("", 1));
        mArena->StartDuelArena(opponent);
        mPlayer.Save();
        // By turns, the device writes the result before the server hears of it, or only after that.
        const bool isDeviceFirst = (next - duels.begin()) % 2 == 0;
        if (isDeviceFirst) VEXMData::Save(true);
        Await([&](const auto& onDone) { mArena->CompleteDuelArena(opponent, VICTORY, onDone); });
        if (!isDeviceFirst) mPlayer.Save();
    }

    void Await(const std::function<void(const ArenaManagerVEX::DoneHandler& onDone)>& ask) {
        bool isDone = false;
        ask({platform::UNOWNED, [&] { isDone = true; }});
        mPlayer.Runtime().RunUntil([&] { return isDone; });
    }

    News Describe(const std::string& fault, std::int32_t begun) const {
        const auto record = mArena->GetCurrentUserPlayerRegistry();
        News news{{}, begun + record->victories + record->defeat, record->victories, record->defeat, false};
        fault.copy(news.fault, sizeof news.fault - 1);
        return news;
    }

    // Compares the device with the server, and with what the server knew before this start. Empty if all is
    // well.
    std::string FindFault(const ServerPlayer* before) const {
        if (mScreens.Find<SyncPopupData>() || mPlayer.Store().CheckIfShouldDoSync())
            return "The player is asked which save to keep";
        const auto now = ReadServersPlayer();
        const auto figures = [](const PlayerRegistry& record) {
            return std::tuple(record.score, record.victories, record.defeat);
        };
        if (figures(*now->registry) != figures(*mArena->GetCurrentUserPlayerRegistry()))
            return "Device and server count apart";
        if (!before) return "";
        for (const auto& duel : before->matches->duels) {
            const auto same =
                std::ranges::find(now->matches->duels, duel->externalId, &DuelArena::externalId);
            if (duel->matchResultId == VICTORY && same != now->matches->duels.end() &&
                (*same)->matchResultId != VICTORY)
                return "A win that the server knew is gone";
        }
        return "";
    }

    test::SavedPlayer mPlayer;
    test::FakeScreens mScreens;
    const std::shared_ptr<ArenaManagerVEX> mArena = platform::Make<ArenaManagerVEX>();
};

// Kills one game after the other. True if each start found the duels that it should.
bool Watch(int times, unsigned seed) {
    const test::DoomedDevice device;
    std::mt19937 random(seed);
    News last{};
    int oneKnewMore = 0;
    for (int i = 0; i < times; ++i) {
        if (i % 5 == 4) device.LoseSettings(false);
        Game game([&](const Game::Tell& tell) { Fighter(device).Play(tell); });
        const auto first = game.Read();
        if (!first) return false;
        const std::int32_t counted = first->won + first->lost;
        const bool isRight =
            first->won >= last.won && counted >= last.won + last.lost && counted <= last.begun;
        if (*first->fault || !isRight) {
            std::cerr << "Start " << i << " found " << first->won << " duels won and " << first->lost
                      << " lost, after " << last.won << " and " << last.lost << ", with " << last.begun
                      << " begun. " << first->fault << std::endl;
            return false;
        }
        if (first->didOneKnowMore) ++oneKnewMore;
        // The game is killed between the news of two duels.
        last = game.KillBetweenNews(random, game.Read().value_or(*first));
    }
    std::cout << times << " kills, " << last.won << " duels won and " << last.lost << " lost, " << oneKnewMore
              << " times device or server alone knew of a win: each duel counts once" << std::endl;
    return true;
}

}  // namespace

int main(int count, char** arguments) {
    const int times = count > 1 ? std::atoi(arguments[1]) : DEFAULT_TIMES;
    const test::TraceLines quiet;
    const auto watch = [times](unsigned player) { return Watch(times / PLAYERS, player); };
    return test::WatchSideBySide(PLAYERS, watch) ? 0 : 1;
}
