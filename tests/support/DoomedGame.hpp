// Games that are killed at any moment, and the device on which they leave what they have saved. Each game has
// a process of its own, and tells how it goes on in records of one kind:
//
//     test::DoomedDevice device;
//     test::DoomedGame<News> game([&](const auto& tell) {
//         test::SavedPlayer player;
//         player.Runtime().KeepStorageIn(device.storage);
//         for (std::int32_t turn = 0;; tell({turn++})) PlayTurn(player);
//     });
//     const News last = game.KillBetweenNews(random, game.Read().value());
//
// Who watches them starts no thread: copies of a process with threads may wait for ever.
#pragma once

#include <signal.h>
#include <stdlib.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <functional>
#include <optional>
#include <random>
#include <stdexcept>
#include <utility>

#include "support/Folders.hpp"

namespace test {

class DoomedDevice {
public:
    // Games on this device keep their temporary files in its folder, so these are deleted with it.
    DoomedDevice() {
        std::filesystem::create_directory(storage);
        setenv("TMPDIR", mFolder.c_str(), true);
    }
    ~DoomedDevice() {
        std::error_code ignored;
        std::filesystem::remove_all(mFolder, ignored);
    }
    DoomedDevice(const DoomedDevice&) = delete;
    DoomedDevice& operator=(const DoomedDevice&) = delete;

    // Deletes the game's settings and, if asked to, also who was logged in.
    void LoseSettings(bool withSession) const {
        for (const auto& file : std::filesystem::directory_iterator(storage / "settings"))
            if (withSession || file.path().extension() == ".amf") std::filesystem::remove(file);
    }

private:
    const std::filesystem::path mFolder = MakeTemporaryFolder();

public:
    const std::filesystem::path storage = mFolder / "storage";
};

template <class News>
class DoomedGame {
public:
    using Tell = std::function<void(const News& news)>;

    explicit DoomedGame(const std::function<void(const Tell& tell)>& play) {
        int ends[2];
        if (pipe(ends) != 0) throw std::runtime_error("No pipe can be made");
        mProcess = fork();
        mNews = ends[0];
        if (mProcess == 0) {
            play([out = ends[1]](const News& news) {
                if (write(out, &news, sizeof news) != sizeof news) _exit(1);
            });
            _exit(0);
        }
        close(ends[1]);
    }
    ~DoomedGame() {
        Kill();
        close(mNews);
    }
    DoomedGame(const DoomedGame&) = delete;
    DoomedGame& operator=(const DoomedGame&) = delete;

    // Waits for the next news. Null when the game has ended, and has told nothing more.
    std::optional<News> Read() {
        News news;
        return read(mNews, &news, sizeof news) == sizeof news ? std::optional(news) : std::nullopt;
    }
    // Kills the game at a random moment before its next news: measures how long one takes to come, and waits
    // for a part of that time. Gives the last news that came, or `last` if there was none.
    News KillBetweenNews(std::mt19937& random, News last) {
        const auto begin = std::chrono::steady_clock::now();
        last = Read().value_or(last);
        const std::chrono::duration<double, std::micro> length = std::chrono::steady_clock::now() - begin;
        usleep(std::uniform_int_distribution<useconds_t>(0, static_cast<useconds_t>(length.count()))(random));
        Kill();
        while (const auto news = Read()) last = *news;
        return last;
    }

private:
    void Kill() {
        if (mProcess == 0) return;
        kill(mProcess, SIGKILL);
        waitpid(std::exchange(mProcess, 0), nullptr, 0);
    }

    pid_t mProcess = 0;
    int mNews = 0;
};

// Runs as many watchers as that side by side, each in a process of its own, and gives them their numbers from
// 1. True when all of them are content.
inline bool WatchSideBySide(int count, const std::function<bool(unsigned number)>& watch) {
    for (int number = 1; number <= count; ++number)
        if (fork() == 0) _exit(watch(static_cast<unsigned>(number)) ? 0 : 1);
    bool isGood = true;
    for (int status = 0; wait(&status) > 0;) isGood &= status == 0;
    return isGood;
}

}  // namespace test
