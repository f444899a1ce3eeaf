/*
 * Takes a test player through several runs of the game and checks what the save store writes to
 * its two files, JSONSave_A and JSONSave_B, and what it reads back. Start() begins a run with
 * whatever lies in the storage folder, so tests change or replace the files before calling it.
 * Save() of the store merely asks for a write, while Save() of the player also brings it about.
 * Coins serve as the mark that tells which file was taken: a new player has 1000, the tests set
 * small numbers.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSaveUtil.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "support/SavedPlayer.hpp"

namespace driftpeak::project {
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;

class SaveStoreTest : public testing::Test {
protected:
    // The letter chooses the file: 'A' gives Data/JSONSave_A.sav in the storage folder.
    fs::path PathOf(char letter) {
        return mPlayer.Runtime().StorageFolder() / "Data" / (std::string("JSONSave_") + letter + ".sav");
    }
    // Binary mode keeps the bytes as they are. A file that can't be opened gives an empty string.
    std::string Read(char letter) {
        std::ifstream file(PathOf(letter), std::ios::binary);
        return {std::istreambuf_iterator<char>(file), {}};
    }
    // Creates the folder first, since tests delete it as a whole. The stream is a temporary, so
    // the file is closed and complete when the statement ends.
    void Write(char letter, const std::string& content) {
        fs::create_directories(PathOf(letter).parent_path());
        std::ofstream(PathOf(letter), std::ios::binary) << content;
    }
    // Counts whatever ends in ".old", folders included. The Data folder must exist, or the
    // iterator throws.
    int CountFilesSetAside() {
        int count = 0;
        for (const auto& entry : fs::directory_iterator(PathOf('A').parent_path()))
            count += entry.path().extension() == ".old";
        return count;
    }

    test::SavedPlayer mPlayer;
};

using Row = std::array<std::int32_t, 3>;
// Turns items into plain numbers: id, template and quantity. The items are held by pointers, which
// would compare by address; rows compare by content and keep the order of the list.
std::vector<Row> ListItems(const core::ItemList& items) {
    std::vector<Row> rows;
    for (const auto& item : items) rows.push_back({item->id, item->itemTemplateId, item->quantity});
    return rows;
}

TEST_F(SaveStoreTest, GivesNewPlayersWhatTheyStartWith) {
    mPlayer.Start();
    const VEXMJSONSave& save = mPlayer.Store().CurrentSave();
    constexpr std::int32_t FIRST = VEXMJSONSave::FIRST_ID;
    EXPECT_EQ(save.player->id, FIRST);
    ASSERT_EQ(save.avatars.size(), 1u);
    EXPECT_EQ(save.avatars[0]->id, FIRST - 1);
    EXPECT_EQ(save.avatars[0]->externalTypeId, core::ExternalTypes::FACEBOOK);
    EXPECT_EQ(core::SelectedAvatarId(), FIRST - 1);
    // Ids count down in the order of creation: the player has FIRST, the avatar FIRST - 1, and the
    // eight items go from FIRST - 2 to FIRST - 9.
    EXPECT_THAT(ListItems(save.items),
                ElementsAre(Row{FIRST - 2, test::INVENTORY, 1}, Row{FIRST - 3, test::PURSE, 1},
                            Row{FIRST - 4, test::COINS, 1000}, Row{FIRST - 5, 93, 3}, Row{FIRST - 6, 82, 3},
                            Row{FIRST - 7, 88, 3}, Row{FIRST - 8, 89, 3}, Row{FIRST - 9, 91, 3}));
    EXPECT_FALSE(fs::exists(PathOf('A')));  // nothing is written before there is something to keep
}

TEST_F(SaveStoreTest, BringsEverythingBackAtTheNextStart) {
    mPlayer.Start();
    auto& manager = common::ManagerA::Require<InventoryManagerGame>();
    const auto deck = std::make_shared<FullDeck>();
    deck->deckName = "Mine";
    deck->amfCards.emplace();
    for (const auto& card : manager.GetCompleteCardList()) {
        // The deck gets copies, so the quantity of 2 set on them leaves the collection's stacks of
        // 3 alone.
        deck->amfCards->push_back(ObjectGenerator::CopyItem(*card));
        deck->amfCards->back()->quantity = 2;
    }
    manager.BuildDeck(deck);
    const auto treasure = ObjectGenerator::CreateContainer(VEXMData::GetNextId());
    treasure->itemTemplateId = 4711;  // an item that this version doesn't know
    treasure->containerId = manager.InventoryContainer()->id;
    mPlayer.Items().PutItem(treasure);
    mPlayer.Save();
    const auto items = ListItems(mPlayer.Store().CurrentSave().items);
    // The sum is 16, against 8 items of a new player. The last term is unsigned, which makes the
    // whole sum unsigned like the size it is compared with.
    EXPECT_EQ(items.size(), 1 + (5 + 1 + 1) + (1 + 5) + 1 + 1u);
    const std::int32_t nextId = mPlayer.Store().CurrentSave().currentIndex;

    mPlayer.Start();
    // Loading must not use up ids: the next one is the same as before the restart.
    EXPECT_EQ(mPlayer.Store().CurrentSave().currentIndex, nextId);
    EXPECT_EQ(manager.GameCacheLogic().NewItemCounter().NewObjectCount(), 0) << "no card is new";
    const auto decks = manager.GetCompleteDeckList();
    ASSERT_EQ(decks.size(), 1u);
    EXPECT_EQ(decks[0]->deckName, "Mine");
    // The deck and the collection share their cards.
    const auto cards = *mPlayer.Items().GetItemListByContainerId(decks[0]->id);
    ASSERT_EQ(cards.size(), 5u);
    const auto& entries = *std::dynamic_pointer_cast<FullDeck>(decks[0])->amfCards;
    // Shared pointers are equal only if they point to the same object, so equal copies would fail
    // here. The order doesn't matter.
    EXPECT_THAT(cards, testing::UnorderedElementsAreArray(entries));
    mPlayer.Save();
    // Saving what was just loaded must give the same rows again, with the same ids and in the same
    // order.
    EXPECT_EQ(ListItems(mPlayer.Store().CurrentSave().items), items);
}

TEST_F(SaveStoreTest, WritesItsFilesByTurns) {
    std::vector<std::string> events;
    const auto listen = [&] {
        for (const auto type : {VEXMDataEvent::SAVE_COMPLETE, VEXMDataEvent::SAVE_FAILED})
            mPlayer.Store().AddEventListener(
                type, [&](platform::Event& event) { events.emplace_back(event.Type().Text()); });
    };
    mPlayer.Start();
    // Listens after the start, so that events of the start itself aren't in the list.
    listen();
    mPlayer.SetCoins(1);
    // These two calls only ask for a write, and no file appears. Together with the Save() of the
    // player below they lead to a single write and a single event.
    mPlayer.Store().Save();
    mPlayer.Store().Save();
    EXPECT_FALSE(fs::exists(PathOf('A')));
    mPlayer.Save();
    EXPECT_THAT(events, ElementsAre("save_complete"));
    EXPECT_FALSE(fs::exists(PathOf('B')));
    const std::string first = Read('A');

    // If a write fails, the last good file stays as it is, even when the write is tried again.
    fs::create_directories(PathOf('B') / "in the way");
    // B's path is now a folder with something in it, which can be neither opened as a file nor
    // replaced by one. Both tries go to B, because A holds the last good state.
    mPlayer.SetCoins(2);
    mPlayer.Save();
    mPlayer.Save();
    EXPECT_THAT(events, ElementsAre("save_complete", "save_failed", "save_failed"));
    EXPECT_EQ(Read('A'), first);

    // What couldn't be written stays in the memory, even if the save is loaded again.
    mPlayer.Store().Load();
    // File A still holds 1, so a load that simply took the file would lose the 2.
    EXPECT_EQ(mPlayer.Coins(), 2);
    fs::remove_all(PathOf('B'));
    // B is now written with an earlier time than A has. The next start must still take B, so the
    // clock alone can't decide which file is newer.
    mPlayer.Runtime().clock.SetCalendar(1000);  // the clock was set back by years
    mPlayer.Store().FinishSaving();             // this is called when the game ends
    EXPECT_TRUE(fs::exists(PathOf('B'))) << "there is room again, and nobody has asked since";
    EXPECT_EQ(Read('A'), first);
    mPlayer.Start();
    EXPECT_EQ(mPlayer.Coins(), 2);
}

TEST_F(SaveStoreTest, WritesWhileThePlayerIsElsewhere) {
    mPlayer.Start();
    // Halted before the save is asked for, so the file has to appear although the loop isn't
    // resumed.
    mPlayer.Runtime().loop.SetHalted(true);
    mPlayer.Save();
    EXPECT_TRUE(fs::exists(PathOf('A')));
}

TEST_F(SaveStoreTest, KeepsThePlayersOwnAvatarAlone) {
    mPlayer.Start();
    const std::int32_t own = core::SelectedAvatarId();
    // The cache may also know other players' avatars, which then come first.
    common::ManagerA::GetManager<AvatarManagerKX>()->CacheLogic().PutAvatar(CreateAvatar(7, "Somebody else"));
    // The avatar with the id 7 is in the cache at this point. After the restart it must be neither
    // selected nor part of the save.
    mPlayer.Save();
    mPlayer.Start();
    EXPECT_EQ(core::SelectedAvatarId(), own);
    EXPECT_EQ(mPlayer.Store().CurrentSave().avatars.size(), 1u);
}

TEST_F(SaveStoreTest, TakesTheBestOfBrokenFiles) {
    mPlayer.Start();
    mPlayer.SetCoins(1);
    mPlayer.Save();
    mPlayer.SetCoins(2);
    mPlayer.Save();
    // The first save went to A with 1 coin, the second to B with 2, so B is the newer one.
    const std::string a = Read('A');
    const std::string b = Read('B');
    // Flips a single bit, so the length stays and the content surely differs. It works on a copy
    // of the content.
    const auto flipBit = [](std::string content, std::size_t place) {
        content[place] = static_cast<char>(content[place] ^ 4);
        return content;
    };
    // Packs a value in the same way as a save, so it unpacks without an error and only what is
    // inside is wrong.
    const auto pack = [](const auto& value) {
        return std::string(platform::AsText(platform::Compress(platform::WriteAmf(value))));
    };
    const auto empty = std::make_shared<VEXMJSONData>();
    // A time far later than that of the real saves: if time alone counted, this save without a
    // player would win over the good file.
    empty->TimeStamp = 1e15;
    empty->saveJSON = std::make_shared<VEXMJSONSave>();

    constexpr int NEW_PLAYER = 1000;
    // From no content at all through cut, altered and wrongly typed data to a long run of zeros,
    // so that each stage of reading meets something it can't use.
    const std::vector<std::string> damages = {"",
                                              "no save",
                                              a.substr(0, a.size() / 2),
                                              flipBit(a, a.size() / 2),
                                              flipBit(a, 0),
                                              pack(std::string("text")),
                                              pack(empty),
                                              std::string(100'000, '\0')};
    for (const std::string& damage : damages) {
        SCOPED_TRACE(&damage - damages.data());
        // One damaged file leaves the coins of the other and is set aside. Two damaged files give
        // a new player with 1000 coins. In the last case the good files have changed places: 2
        // still wins, since the content decides and not the letter.
        const struct {
            std::string a;
            std::string b;
            int coins;
            int setAside;
        } cases[] = {{damage, b, 2, 1}, {a, damage, 1, 1}, {damage, damage, NEW_PLAYER, 2}, {b, a, 2, 0}};
        for (const auto& files : cases) {
            // Also removes the ".old" files of the previous case, which would otherwise be counted
            // again.
            fs::remove_all(PathOf('A').parent_path());
            Write('A', files.a);
            Write('B', files.b);
            mPlayer.Start();
            EXPECT_EQ(mPlayer.Coins(), files.coins);
            EXPECT_EQ(CountFilesSetAside(), files.setAside);
            // Whatever the files held, the game goes on and saves.
            mPlayer.SetCoins(3);
            mPlayer.Save();
            mPlayer.Start();
            EXPECT_EQ(mPlayer.Coins(), 3);
        }
    }

    // Files that can't even be read are not written over, either.
    fs::remove_all(PathOf('A').parent_path());
    // A folder can't be read as a file, but it can be renamed, so both are expected among those
    // set aside.
    for (const char letter : {'A', 'B'}) fs::create_directories(PathOf(letter) / "unreadable");
    mPlayer.Start();
    EXPECT_EQ(CountFilesSetAside(), 2);

    // The single file of an older version isn't written over, either.
    fs::remove_all(PathOf('A').parent_path());
    mPlayer.Runtime().files.Write("Data/PlayerInfo.sav", platform::AsBytes(std::string_view("damaged")));
    mPlayer.Start();
    mPlayer.Save();
    EXPECT_EQ(CountFilesSetAside(), 1);
}

TEST_F(SaveStoreTest, CountsNoIdsBeyondTheSmallestNumber) {
    mPlayer.Start();
    // Ids count down, and from here there is room for two more at most. Three are drawn, and none
    // may wrap round to a positive number.
    VEXMData::CurrentSave().currentIndex = INT32_MIN + 1;
    mPlayer.Save();
    mPlayer.Start();
    for (int i = 0; i < 3; ++i) EXPECT_LT(VEXMData::GetNextId(), 0);
}

// Makes the same data without any classes.
platform::Value Untype(const platform::Value& value) {
    // A record becomes a new object with the same field names. Its values go through this function
    // as well, so records at any depth lose their class.
    if (const auto* const record = value.TryGet<std::shared_ptr<platform::Record>>()) {
        const auto bag = std::make_shared<platform::ValueObject>();
        for (const platform::Field& field : (*record)->GetRecordType().Fields())
            bag->Set(field.name, Untype(field.operations->get(field.Of(std::as_const(**record)))));
        return bag;
    }
    // Objects and lists are changed in place, so the value that was passed in changes with them.
    if (const auto* const bag = value.TryGet<std::shared_ptr<platform::ValueObject>>())
        for (auto& [name, member] : (*bag)->members) member = Untype(member);
    if (const auto* const list = value.TryGet<std::shared_ptr<platform::ValueArray>>())
        for (platform::Value& element : (*list)->elements) element = Untype(element);
    return value;
}

TEST_F(SaveStoreTest, ReadsWhatOthersHaveWritten) {
    mPlayer.Start();
    auto& manager = common::ManagerA::Require<InventoryManagerGame>();
    const auto deck = std::make_shared<FullDeck>();
    deck->deckName = "Mine";
    deck->amfCards = {ObjectGenerator::CopyItem(*manager.GetCompleteCardList().front())};
    manager.BuildDeck(deck);
    mPlayer.SetCoins(5);
    mPlayer.Save();
    const auto items = ListItems(mPlayer.Store().CurrentSave().items);
    const platform::Value data = Untype(*platform::ReadAmf(*platform::Inflate(platform::AsBytes(Read('A')))));
    const platform::Value document =
        *(*data.TryGet<std::shared_ptr<platform::ValueObject>>())->Find("saveJSON");
    // `document` shares its object with `data`. What is set through `members` therefore shows up
    // both in the new file and in the older one written further down.
    auto& members = **document.TryGet<std::shared_ptr<platform::ValueObject>>();
    members.Set("lastSavedDate", "Tue Feb 1 00:00:00 GMT-0800 2005");
    const auto rival = std::make_shared<platform::ValueObject>();
    rival->Set("CountDownEnd", "Tue Feb 1 00:00:00 GMT-0800 2005");
    const auto rivals = std::make_shared<platform::ValueObject>();
    rivals->Set("7", rival);
    members.Set("duelGroundFriendData", rivals);
    // These lists have entries that are no records.
    const auto holes = std::make_shared<platform::ValueArray>();
    // Neither entry can be read as a quest, a map or a node, so lists made of them must come out
    // empty.
    holes->elements = {nullptr, "text"};
    const auto worldMap = std::make_shared<platform::ValueObject>();
    worldMap->Set("worldNodes", holes);
    const auto worldMaps = std::make_shared<platform::ValueArray>();
    // The null is to be dropped and the map kept, which leaves one world map without nodes.
    worldMaps->elements = {nullptr, worldMap};
    members.Set("quests", holes);
    members.Set("storyMapArray", holes);
    members.Set("worldMapArray", worldMaps);
    // Used for both file formats. It begins with a restart and ends with a save, so it also shows
    // that the loaded state can be written again with the same items.
    const auto check = [&] {
        mPlayer.Start();
        EXPECT_EQ(mPlayer.Coins(), 5);
        const VEXMJSONSave& save = mPlayer.Store().CurrentSave();
        // Midnight eight hours behind UTC is 08:00 UTC: 1,107,216,000 + 28,800 seconds, in
        // milliseconds.
        EXPECT_EQ(save.lastSavedDate, platform::Date{1'107'244'800'000});
        EXPECT_EQ(save.duelGroundFriendData.at("7")->CountDownEnd, platform::Date{1'107'244'800'000});
        EXPECT_TRUE(save.quests.empty());
        EXPECT_TRUE(save.storyMapArray.empty());
        ASSERT_EQ(save.worldMapArray.size(), 1u);
        EXPECT_TRUE(save.worldMapArray[0]->worldNodes.empty());
        ASSERT_EQ(manager.GetCompleteDeckList().size(), 1u);
        EXPECT_EQ(manager.GetCompleteDeckList()[0]->deckName, "Mine");
        mPlayer.Save();
        EXPECT_EQ(ListItems(mPlayer.Store().CurrentSave().items), items);
    };
    // The same save, with objects that have no classes.
    Write('A', std::string(platform::AsText(platform::Compress(platform::WriteAmf(data)))));
    check();

    // The same save in the single file of an older version. That is deleted once the state is in the new
    // files.
    fs::remove_all(PathOf('A').parent_path());
    const auto older = std::make_shared<platform::ValueObject>();
    older->Set("FBId", "-1");
    older->Set("PlayerData", document);
    // The older file holds plain AMF, without the compression that the new files have.
    mPlayer.Runtime().files.Write("Data/PlayerInfo.sav", platform::WriteAmf(platform::Value(older)));
    mPlayer.Start();
    mPlayer.Runtime().Advance(20);  // the new file is written without anybody asking for it
    EXPECT_TRUE(fs::exists(PathOf('A')));
    check();
    // Checked last, since the older file may go only after its state has reached a new one.
    EXPECT_FALSE(fs::exists(PathOf('A').parent_path() / "PlayerInfo.sav"));
}

}  // namespace
}  // namespace driftpeak::project
