// What the whole game holds in memory, with drawing by software, and how much of a processor a still screen
// takes.
#include <ctime>
#include <fstream>

#include "Game.hpp"
#include "Row.hpp"
#include "robot/SampleMaps.hpp"

namespace {

constexpr double REST = 3000;  // milliseconds, until all pictures are where they belong

// The memory that the game uses, in megabytes.
double MemoryInUse() {
    std::ifstream status("/proc/self/status");
    std::string word;
    while (status >> word && word != "VmRSS:") {
    }
    double kilobytes = 0;
    status >> kilobytes;
    return kilobytes / 1024;
}

double MemoryInChapter(bench::Game& game, std::int32_t chapter) {
    constexpr std::int32_t NODE = 2;
    robot::OpenChapter(chapter, NODE);
    game.Wait(REST);
    return MemoryInUse();
}

}  // namespace

int main() {
    bench::Game game("driftpeak_measure_memory");
    game.WaitForDrawing();
    game.RunUntil([&] { return game.HasStarted(); });
    game.Wait(REST);
    bench::Row("Memory: the first screen", MemoryInUse(), 250, "MB");
    const std::clock_t before = std::clock();
    game.Wait(REST);
    const double time = static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC * 1000;
    bench::Row("Load: the first screen, while nothing moves", 100 * time / REST, 1, "%");

    driftpeak::project::NewsController::RememberAsSeen();
    for (const char* const button :
         {"Log In", "login_story", "node 1", "Go There", "popup_close_btn", "node 2"})
        game.TapOn(button);
    game.RunUntil(bench::Game::IsCardDealt);
    game.Wait(REST);
    bench::Row("Memory: the first lesson", MemoryInUse(), 380, "MB");

    MemoryInChapter(game, 1);
    const double second = MemoryInChapter(game, 2);
    double eighth = 0;
    for (std::int32_t chapter = 3; chapter <= 8; ++chapter) eighth = MemoryInChapter(game, chapter);
    bench::Row("Memory: the eighth chapter in a row, over the second", eighth - second, 10, "MB");
}
