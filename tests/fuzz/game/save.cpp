// Starts the game with any save document: with any bytes, if the first of them is 0, else with a new player's
// document of which some places hold something else.
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSaveUtil.hpp"
#include "fuzz/Target.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/data/ByteReader.hpp"
#include "support/GameContent.hpp"
#include "support/SavedPlayer.hpp"

using platform::Value;

namespace {

// Made at the first call and kept for all runs, as loading the content takes far longer than one
// start.
test::GameContent& Game() {
    static auto* const game =
        new test::GameContent(driftpeak::screen::ModuleTable(), driftpeak::screen::PopupTable());
    return *game;
}

// Every place in the document that holds a value.
void ListPlaces(Value& value, std::vector<Value*>& places) {
    // The value itself comes first, so the list is never empty, and the whole document may be
    // replaced too. The pointers hold only until the document is changed.
    places.push_back(&value);
    if (const auto* const object = value.TryGet<std::shared_ptr<platform::ValueObject>>())
        for (auto& member : (*object)->members) ListPlaces(member.second, places);
    else if (const auto* const array = value.TryGet<std::shared_ptr<platform::ValueArray>>())
        for (auto& element : (*array)->elements) ListPlaces(element, places);
    else if (const auto* const dictionary = value.TryGet<std::shared_ptr<platform::ValueDictionary>>())
        for (auto& entry : (*dictionary)->entries) ListPlaces(entry.second, places);
}

// Picks one of 17 values that differ in kind or lie at the edge of a range, such as the limits of
// 32-bit integers. The choice wraps: 20 gives the entry at place 3, the number 0. The bag is new
// in each call, so two changed places don't share one object.
Value MakeOther(std::uint8_t choice) {
    const auto makeList = [](std::vector<Value> elements) {
        const auto array = std::make_shared<platform::ValueArray>();
        array->elements = std::move(elements);
        return Value(array);
    };
    const auto bag = std::make_shared<platform::ValueObject>();
    const Value values[] = {Value(),
                            nullptr,
                            platform::UNSET,
                            0,
                            -1,
                            7,
                            0.5,
                            2147483647.,
                            -2147483648.,
                            4294967296.,
                            1e300,
                            "",
                            "Tue Feb 1 00:00:00 GMT-0800 2005",
                            bag,
                            makeList({}),
                            makeList({nullptr}),
                            makeList({bag, 7})};
    return values[choice % std::size(values)];
}

// Each change takes three bytes: two for the place and one for the value. One or two bytes left at
// the end are ignored, and without changes the sound document comes back as it is.
Value MakeDocument(std::span<const std::byte> changes) {
    static const platform::ByteArray sound = platform::WriteAmf(
        std::make_shared<driftpeak::project::VEXMJSONSave>(test::SavedPlayer::Store().CurrentSave()));
    // Read anew from the kept bytes each time, so that changes of one run don't show up in the
    // next.
    Value document = platform::ReadAmf(sound).value();
    platform::ByteReader reader(changes);
    while (reader.Remaining() >= 3) {
        // Listed again for each change: the one before may have replaced an object or a list, and
        // pointers to the values inside it would then lead nowhere.
        std::vector<Value*> places;
        ListPlaces(document, places);
        Value& place = *places[reader.ReadUint16() % places.size()];
        place = MakeOther(reader.ReadByte());
    }
    return document;
}

// Takes away both JSON saves first, so that none of an earlier run stands beside the document to
// be loaded. After the start, the state is saved and one frame is run, since a bad value may only
// do harm when it is used.
void Start(const platform::ByteArray& save) {
    const auto& files = Game().runtime.files;
    for (const char* const name : {"Data/JSONSave_A.sav", "Data/JSONSave_B.sav"}) files.Delete(name);
    files.Write("Data/PlayerInfo.sav", save);
    test::SavedPlayer::Start();
    test::SavedPlayer::Store().Save();
    Game().runtime.loop.RunFrame();
}

}  // namespace

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    // Called for its effect: the game is set up before `MakeDocument` asks the store for its
    // current save.
    Game();
    platform::ByteArray any = platform::WriteAmf(MakeDocument({}));
    any.insert(any.begin(), std::byte{0});
    // The first sample begins with 0 and holds a whole document. The others begin with 1, so the
    // rest are changes: 9 bytes make three of them, 39 bytes make thirteen.
    return {any, platform::ByteArray(10, std::byte{1}), platform::ByteArray(40, std::byte{1})};
}

void fuzz::Read(std::span<const std::byte> data) {
    if (data.empty()) return;
    const bool isAny = data[0] == std::byte{0};
    // Behind a 0 the bytes are the document, and may be unreadable. Otherwise there always is a
    // document, which may still be refused below.
    const auto document = isAny ? platform::ReadAmf(data.subspan(1)) : MakeDocument(data.subspan(1));
    // This check is quicker than a start, and tells whether a start would accept the document.
    if (!document || !driftpeak::project::VEXMJSONSaveUtil::ToSave(*document)) return;
    // The player's data is one member of the file, so it is wrapped before it is written.
    const auto file = std::make_shared<platform::ValueObject>();
    file->members = {{"PlayerData", *document}, {"FBId", "7"}};
    try {
        Start(platform::WriteAmf(Value(file)));
    } catch (const std::exception&) {
        // In the game, the main loop goes on after an exception.
    }
}
