/*
 * Checks how files are written, read, listed and moved in the folders of a test runtime. Writes go
 * to the storage folder, reads name one of two folders, and a storage path that isn't there falls
 * back to what was installed with the application. Paths are relative to their folder and may not
 * leave it. WriteLater and ReadLater answer through callbacks that run in frames of the main loop,
 * so those cases drive the loop with RunUntil. The last case covers the functions that find the
 * two folders.
 */
#include "platform/files/FileSystem.hpp"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>

#include "platform/base/Bytes.hpp"
#include "platform/files/FolderLock.hpp"
#include "platform/files/Folders.hpp"
#include "support/TestRuntime.hpp"

namespace platform {
namespace {

namespace fs = std::filesystem;
using Names = std::vector<std::string>;

struct FileSystemTest : testing::Test {
    test::TestRuntime runtime;
    // Refers into runtime, which therefore has to be declared first.
    FileSystem& files = runtime.files;
};

TEST_F(FileSystemTest, WritesReadsListsRenamesAndDeletes) {
    EXPECT_TRUE(files.Write("Data/saves/a.sav", ToBytes("first version")));
    // Replaces the whole content: the shorter text must leave no rest of the longer one.
    EXPECT_TRUE(files.Write("Data/saves/a.sav", ToBytes("2nd")));
    EXPECT_TRUE(files.Write("Data/empty", {}));
    EXPECT_EQ(files.Read(Folder::STORAGE, "Data/saves/a.sav"), ToBytes("2nd"));
    // An empty file gives an empty array, while a folder or a missing file gives nullopt, so the
    // cases can be told apart.
    EXPECT_EQ(files.Read(Folder::STORAGE, "Data/empty"), ByteArray());
    EXPECT_EQ(files.List(Folder::STORAGE, "Data"), (Names{"empty", "saves/"}));
    EXPECT_EQ(files.List(Folder::STORAGE, "Data/saves"), Names{"a.sav"}) << "No draft may stay behind";

    // The folder old isn't there yet; Rename has to make it.
    EXPECT_TRUE(files.Rename("Data/saves/a.sav", "old/a.sav"));
    EXPECT_FALSE(files.Rename("Data/saves/a.sav", "old/b.sav"));
    EXPECT_FALSE(files.Exists(Folder::STORAGE, "Data/saves/a.sav"));
    EXPECT_EQ(files.Read(Folder::STORAGE, "old/a.sav"), ToBytes("2nd"));
    EXPECT_TRUE(files.Delete("old/a.sav"));
    EXPECT_FALSE(files.Delete("old/a.sav"));

    EXPECT_EQ(files.Read(Folder::STORAGE, "Data"), std::nullopt);
    EXPECT_EQ(files.Read(Folder::STORAGE, "missing"), std::nullopt);
    EXPECT_EQ(files.List(Folder::STORAGE, "missing"), Names());
}

TEST_F(FileSystemTest, WritesBehindTheGameInOrder) {
    std::vector<bool> answers;
    const auto onWritten = [&](bool isWritten) { answers.push_back(isWritten); };
    for (int i = 0; i < 20; ++i) files.WriteLater("a", ToBytes(std::to_string(i)), onWritten);
    // A refused path is answered too, with false: 20 writes and this one make the 21 answers
    // awaited below.
    files.WriteLater("../outside", {}, onWritten);
    EXPECT_TRUE(answers.empty());
    // The read must already see the last of the twenty writes, although no callback has run yet.
    EXPECT_EQ(files.Read(Folder::STORAGE, "a"), ToBytes("19"));
    EXPECT_TRUE(runtime.RunUntil([&] { return answers.size() == 21; }));
    EXPECT_EQ(std::ranges::count(answers, false), 1);
    {
        const FileSystem ending(runtime.ApplicationFolder(), runtime.StorageFolder(), runtime.workers);
        // The end of this FileSystem has to finish the write that is still waiting. The callback
        // may be null.
        ending.WriteLater("last", ToBytes("words"), nullptr);
    }
    EXPECT_TRUE(fs::exists(runtime.StorageFolder() / "last"));
}

TEST_F(FileSystemTest, FailedWriteLeavesNothingBehind) {
    files.Write("taken/inside", ToBytes("kept"));
    EXPECT_FALSE(files.Write("taken", ToBytes("x"))) << "A folder has this name";
    EXPECT_FALSE(files.Write("taken/inside/file", ToBytes("x"))) << "A file stands where a folder must be";
    // Neither failure may leave a draft or a new folder behind.
    EXPECT_EQ(files.List(Folder::STORAGE, ""), Names{"taken/"});
    EXPECT_EQ(files.Read(Folder::STORAGE, "taken/inside"), ToBytes("kept"));
}

TEST_F(FileSystemTest, ASecondGameFindsTheFolderLocked) {
    {
        const FolderLock first(runtime.StorageFolder());
        // The lock holds within one process too. The end of first releases it, so the folder can
        // be locked again below.
        EXPECT_THROW(FolderLock second(runtime.StorageFolder()), FolderInUse);
    }
    EXPECT_NO_THROW(FolderLock(runtime.StorageFolder()));
}

TEST_F(FileSystemTest, OnlyTheUserCanReadWhatIsWritten) {
    files.Write("secret", ToBytes("x"));
    struct stat status {};
    ASSERT_EQ(stat((runtime.StorageFolder() / "secret").c_str(), &status), 0);
    // The mask drops the file type from st_mode; 0600 lets the owner read and write and gives
    // nothing to group and others.
    EXPECT_EQ(status.st_mode & 0777, 0600u);
}

TEST_F(FileSystemTest, RefusesPathsThatLeaveTheirFolder) {
    // A real file beside the storage folder, so that a path which got out would find something.
    std::ofstream(runtime.StorageFolder().parent_path() / "outside") << "x";
    const std::string outside = (runtime.StorageFolder().parent_path() / "outside").string();
    // The fourth path has a zero character inside. Its length of 11 (two dots, the zero, eight
    // more) keeps the rest, whereas a system call would stop at the zero and see "..".
    for (const std::string& path : {std::string("../outside"), std::string("a/../../outside"), outside,
                                    std::string("..\0/outside", 11), std::string("..")}) {
        EXPECT_EQ(files.Locate(Folder::STORAGE, path), std::nullopt) << path;
        EXPECT_FALSE(files.Exists(Folder::APPLICATION, path)) << path;
        EXPECT_FALSE(files.Write(path, ToBytes("y"))) << path;
        EXPECT_FALSE(files.Rename("a", path)) << path;
        EXPECT_FALSE(files.Delete(path)) << path;
    }
    // Dots are fine while the path stays inside: this one means b, though there is no folder a.
    EXPECT_TRUE(files.Write("a/../b", ToBytes("inside")));
    EXPECT_TRUE(files.Exists(Folder::STORAGE, "./b"));
    EXPECT_TRUE(files.Delete("b"));
    EXPECT_FALSE(files.Delete("")) << "The storage folder itself stays, even when it is empty";
}

TEST_F(FileSystemTest, WhatComesWithTheGameCountsAsDownloaded) {
    fs::create_directories(runtime.ApplicationFolder() / "installed/asset");
    std::ofstream(runtime.ApplicationFolder() / "installed/asset/a") << "shipped";
    EXPECT_TRUE(files.Exists(Folder::STORAGE, "asset"));
    EXPECT_EQ(files.Read(Folder::STORAGE, "asset/a"), ToBytes("shipped"));
    EXPECT_FALSE(files.Exists(Folder::STORAGE, "asset/b"));

    files.Write("asset/a", ToBytes("newer"));
    EXPECT_EQ(files.Read(Folder::STORAGE, "asset/a"), ToBytes("newer"));
    // Takes away the copy in storage, so the shipped file shows again.
    files.Delete("asset/a");
    EXPECT_EQ(files.Read(Folder::STORAGE, "asset/a"), ToBytes("shipped"));
}

TEST_F(FileSystemTest, ReadsLaterFromTheApplicationFolder) {
    std::ofstream(runtime.ApplicationFolder() / "data") << "content";
    std::vector<std::optional<ByteArray>> answers;
    const auto keep = [&](std::optional<ByteArray> content) { answers.push_back(std::move(content)); };
    files.ReadLater(Folder::APPLICATION, "data", keep);
    EXPECT_TRUE(answers.empty());
    // Waits before asking again, because the answers are told apart by their place in the vector.
    ASSERT_TRUE(runtime.RunUntil([&] { return answers.size() == 1; }));
    // Climbing out is refused even if the path goes down again, and the refusal arrives through
    // the callback as nullopt.
    files.ReadLater(Folder::APPLICATION, "../application/data", keep);
    ASSERT_TRUE(runtime.RunUntil([&] { return answers.size() == 2; }));
    EXPECT_EQ(answers[0], ToBytes("content"));
    EXPECT_EQ(answers[1], std::nullopt);
}

TEST_F(FileSystemTest, FindsTheDevicesFolders) {
    // The environment belongs to the whole process, so both variables set in this test are unset
    // again.
    setenv("XDG_DATA_HOME", runtime.StorageFolder().c_str(), 1);
    EXPECT_EQ(FindStorageFolder(), runtime.StorageFolder() / "driftpeak");
    EXPECT_TRUE(fs::is_directory(runtime.StorageFolder() / "driftpeak"));
    // If the folder can't be used, the exception names it.
    const fs::path file = runtime.StorageFolder() / "file";
    std::ofstream(file) << "no folder";
    // A folder can't be created below a plain file, whatever rights the user has.
    setenv("XDG_DATA_HOME", file.c_str(), 1);
    try {
        FindStorageFolder();
        ADD_FAILURE();
    } catch (const std::runtime_error& error) {
        EXPECT_NE(std::string(error.what()).find(file / "driftpeak"), std::string::npos);
    }
    unsetenv("XDG_DATA_HOME");

    // The link leads to the running program, and the application folder is looked for beside it.
    // The variable below goes first and is taken as it is: nothing here creates /elsewhere.
    EXPECT_EQ(FindApplicationFolder(), fs::read_symlink("/proc/self/exe").parent_path() / "application");
    setenv("DRIFTPEAK_APPLICATION", "/elsewhere", 1);
    EXPECT_EQ(FindApplicationFolder(), "/elsewhere");
    unsetenv("DRIFTPEAK_APPLICATION");
}

}  // namespace
}  // namespace platform
