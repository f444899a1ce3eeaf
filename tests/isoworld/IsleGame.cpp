/*
 * Runs the engine against a local server so that a sample can walk and build on the island. The
 * constructor prepares files, settings and answers before it starts the engine, because the engine
 * reads them while it starts, and then puts the player into the caches. After that, Enter joins
 * and loads the area, and Leave undoes this, so the two can alternate. Time passes only when asked
 * for: waiting goes through StepUntil, which advances the game frame by frame while the server
 * works in real time.
 */
#include "IsleGame.hpp"

#include <chrono>
#include <pugixml.hpp>
#include <thread>

#include "IsleThings.hpp"
#include "common/core/client/GameLoop.hpp"
#include "common/core/client/UpdateManager.hpp"
#include "common/core/client/Util.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "framework/DrawingManagers.hpp"
#include "framework/asset/ResourceManagerWrapper.hpp"
#include "framework/iso/scene/SceneObjectResourceManager.hpp"
#include "framework/world/actionzone/ActionZoneManager.hpp"
#include "framework/world/behavior/MovableBehavior.hpp"
#include "platform/net/CurlNetwork.hpp"
#include "support/Folders.hpp"
#include "tovraToolKit/io/InputManager.hpp"

namespace isoworld {

using common::ManagerA;
using namespace driftpeak::core;
using namespace framework;
using platform::Make;

namespace {

constexpr platform::Point VIEW{960, 768};

// --- Somebody who turns to where they walk ---

class Villager : public AvatarIso {
public:
    // The mesh starts without a picture; Update gives it one. The walking behaviour is already
    // active when the avatar gets it.
    Villager() : AvatarIso(Make<Mesh>(), MakeWalk()) {
        IsoGeometry()->GetMesh()->SetSize3D({0.4, 0.4, 3});
        IsoGeometry()->SetBaseSpeed(4);
    }
    void Update(std::uint32_t frames) override {
        // The base class goes first, so a turn that it makes is shown in the same update.
        AvatarIso::Update(frames);
        // The picture is exchanged only when the direction changes. As the shown one starts at 0,
        // the first direction other than 0 always brings a picture.
        if (IsoGeometry()->Orientation() == mShownOrientation) return;
        mShownOrientation = IsoGeometry()->Orientation();
        const auto& pictures = PicturesOf(Id());
        // Orientations count from 1 and the pictures from 0, so orientation 3 shows pictures[2].
        IsoGeometry()->GetMesh()->Show(
            pictures[static_cast<std::size_t>(mShownOrientation - 1)].MakeVisual());
    }

private:
    // Both sets are painted at the first call, whoever it is for, and then shared by all
    // villagers. Everybody but the player gets the second look.
    static const std::vector<isle::ThingPicture>& PicturesOf(std::int32_t avatar) {
        static const auto PLAYERS = isle::PaintWalker();
        static const auto OTHERS = isle::PaintWalker({"hair=4A3550", "cloth=C9557F", "trim=F2C14E"});
        return avatar == IsleGame::PLAYER ? PLAYERS : OTHERS;
    }
    static std::shared_ptr<MovableBehavior> MakeWalk() {
        const auto walk = Make<MovableBehavior>();
        walk->Activate();
        return walk;
    }
    int mShownOrientation = 0;
};

}  // namespace

IsleGame::IsleGame() : mRuntime(test::MakeNetwork<platform::CurlNetwork>, VIEW) {
    // The folders are copied before WriteSettings runs, since that changes the copy of the
    // configuration and leaves the original alone.
    for (const char* const folder : {"config", "inventory", "localization", "shop", "areaeditorassets"})
        std::filesystem::copy(test::ApplicationFolder() / folder, mRuntime.ApplicationFolder() / folder,
                              std::filesystem::copy_options::recursive);
    WriteSettings();
    WriteFiles(mRuntime);
    ServeArea();
    tovra::InputManager::Listen(*mRuntime.stage);

    mEngine = Make<driftpeak::project::MobileEngine>(DrawingManagers());
    bool isStarted = false;
    // Listens before Init is called, so the event can't be missed even if it comes during that
    // call.
    mEngine->AddEventListener(common::EngineEvent::INITIALIZATION_SUCCESS, [&] { isStarted = true; });
    mEngine->Init(common::ZephyrVarData());
    if (!mRuntime.RunUntil([&] { return isStarted; })) throw std::runtime_error("The engine doesn't start");
    ManagerA::EngineCom->Connect();
    // Needs the started engine, because it asks the managers for their caches and the
    // representation manager for its assets.
    MakePlayer();
    mRuntime.stage->AddChild(std::static_pointer_cast<platform::DisplayObject>(World().shared_from_this()));
}

// Members are destroyed only after this body, so the engine is shut down while the runtime and the
// server still exist.
IsleGame::~IsleGame() { mEngine->Dispose(); }

void IsleGame::WriteSettings() const {
    const std::filesystem::path path = mRuntime.ApplicationFolder() / "config/mmog.xml";
    pugi::xml_document config;
    config.load_file(path.c_str());
    // Changes a setting or adds it, with its section if need be, so the copied file needn't know
    // the names used here.
    const auto set = [&](const char* section, const std::string& name, const std::string& value) {
        pugi::xml_node parent = config.document_element().child(section);
        if (!parent) parent = config.document_element().append_child(section);
        pugi::xml_node setting = parent.find_child_by_attribute("name", name.c_str());
        if (!setting) {
            setting = parent.append_child("var");
            setting.append_attribute("name") = name.c_str();
            // Creates the attribute empty, so that the assignment below finds it. In pugixml,
            // setting an attribute that doesn't exist does nothing and reports nothing.
            setting.append_attribute("value");
        }
        setting.attribute("value") = value.c_str();
    };
    for (const char* const manager :
         {"WorldManager", "AreaIsoManager", "ActionZoneManager", "InteractiveObjectManager",
          "ScriptingManager", "RepresentationManager"})
        set("client", std::string(manager) + "Enabled", "true");
    set("engine", "server", "Http");
    set("http", "serverUrl", mServer.Url());
    set("scripting", "scripting_path", "isle/scripts.ace");
    // For "asset" this sets asset_path to isle/asset.ace. The names must match those under which
    // WriteTables saves the tables.
    for (const std::string table : {"asset", "item_template_to_asset", "avatar_template_to_asset"})
        set("representation", table + "_path", "isle/" + table + ".ace");
    config.save_file(path.c_str());
}

void IsleGame::ServeArea() {
    // The items belong to the player and are kept by id; an item with an id that is already there
    // would replace the earlier one.
    for (const auto& item : MakeItems(PLAYER)) mAreaServer.items[item->id] = item;
    for (const char* const request :
         {"JoinAreaRequest", "LeaveAreaRequest", "GetPartialAreaRequest", "GetDynamicAreaItemsRequest",
          "StartEditRequest", "MoveItemsRequest", "UpdateTilesetRequest", "StartInteractRequest"})
        mServer.On(request, [this](const platform::Value& value) -> platform::Value {
            // The value has to hold a record. If that isn't a request, the cast to a reference
            // below throws std::bad_cast.
            const auto& record = *value.TryGet<std::shared_ptr<platform::Record>>();
            return std::shared_ptr<platform::Record>(
                mAreaServer.AnswerTo(dynamic_cast<const common::AbstractRequest&>(*record)));
        });
}

void IsleGame::MakePlayer() const {
    InventoryCacheLogic& inventory = Get<InventoryManager>().CacheLogic();
    for (const auto& itemTemplate : MakeTemplates()) inventory.PutItemTemplate(itemTemplate);
    // Makes the pictures from the asset table known to the resource manager before any area is
    // loaded.
    ManagerA::Provide<ResourceManagerWrapper>().AddAssetList(
        Get<RepresentationManager>().CacheLogic().GetAssetList());
    // The container for things that are taken off the island. After the tree is removed and all is
    // saved, the sample expects it under this id.
    const auto backpack = std::make_shared<Item>();
    backpack->id = INVENTORY;
    backpack->itemTemplateId = static_cast<std::int32_t>(ContainerTypes::INVENTORY);
    backpack->avatarId = PLAYER;
    inventory.PutItem(backpack);

    const auto player = std::make_shared<Avatar>();
    player->id = player->avatarPlayerId = PLAYER;
    auto& avatars = Get<AvatarManager>();
    // Set before Enter creates the first avatar, so that the player and the neighbour are
    // villagers.
    avatars.SetAvatarClass([] { return Make<Villager>(); });
    avatars.CacheLogic().PutAvatar(player);
    avatars.SetSelectedAvatarId(PLAYER);
    avatars.Activate();
    Get<AreaIsoManager>().Activate();
    Get<ActionZoneManager>().Activate();
    // Asks for the world at each update and keeps no reference to it.
    common::UpdateManager::GetInstance().RegisterForUpdate(
        [this](std::uint32_t frames) { World().Update(frames); });
}

WorldIso& IsleGame::World() const { return Get<WorldManager>().GetWorld(); }

std::shared_ptr<AvatarIso> IsleGame::Find(std::int32_t avatar) const {
    return std::dynamic_pointer_cast<AvatarIso>(Get<AvatarManager>().GetAvatarById(avatar));
}

bool IsleGame::Enter(const tovra::Point3D& place) {
    // This is the cached record itself, so the new position is in the cache when the avatar is
    // created from it. MakePlayer must have put it there.
    Avatar& player = *Get<AvatarManager>().GetAvatarAMF(PLAYER);
    player.x = place._x;
    player.y = place._y;
    player.z = place._z;
    // An avatar that already exists is moved; otherwise one is created from the cache.
    if (const auto avatar = Find(PLAYER))
        avatar->SetAvatarInfo(player);
    else
        Get<AvatarManager>().CreateAvatarFromCache(PLAYER, true);
    auto& areas = Get<AreaIsoManager>();
    areas.JoinArea(AREA, place);
    // The server has to confirm the area before it can be loaded, and the area must be loaded
    // before the map gets its sky. Each wait that fails ends the method with false.
    if (!StepUntil([&] { return areas.AreaId() == AREA; })) return false;
    World().LoadArea(AREA, nullptr, {.start = {}, .size = VIEW});
    if (!StepUntil([this] { return World().IsLoaded(); })) return false;
    ScrollingMap& map = World().Map();
    map.SetIsSkyBoxEnable(true);
    map.SkyBoxLayer().AddChild(
        Make<platform::Image>(std::make_shared<platform::Texture>(isle::PaintSky(VIEW))));
    LookAt(place);
    World().CurrentCamera().BindToInstance(Find(PLAYER)->IsoGeometry());
    // Waits for the pictures of what is in view.
    return StepUntil([] {
        // Tiles and objects load through separate queues, and both must be empty. If they aren't
        // in time, the result is false, though the area is already shown.
        return ManagerA::Provide<TileRessourceManager>().QueueLength() == 0 &&
               ManagerA::Provide<SceneObjectResourceManager>().QueueLength() == 0;
    });
}

void IsleGame::Leave() {
    auto& areas = Get<AreaIsoManager>();
    areas.LeaveArea();
    // Waits until the manager has let go of the area, and only then takes it out of the world. If
    // the wait runs out, the area is unloaded all the same.
    StepUntil([&] { return areas.AreaId() != AREA; });
    World().UnloadArea();
}

void IsleGame::LookAt(const tovra::Point3D& place) {
    World().CurrentCamera().SetPosition3D(place);
    // Lets a few frames pass, so that the world is updated for the new position before somebody
    // takes a picture.
    Step(3);
}

void IsleGame::Step(int frames) { mRuntime.Advance(frames * common::GameLoop::FRAME_DURATION); }

bool IsleGame::StepUntil(const std::function<bool()>& condition) {
    // The server and the files take real time, while the game's time goes on frame by frame.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    // The condition is tested before the first step, so nothing is waited for if it holds already.
    // The limit is ten seconds of real time, however many frames fit into it.
    while (!condition() && std::chrono::steady_clock::now() < end) {
        Step(1);
        // Gives the threads of the server and the network a chance to work between two frames.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // Three more frames pass in any case, and the condition is asked again after them. It should
    // therefore stay true once it is met: one that holds for a single frame can end in false.
    Step(3);
    return condition();
}

void IsleGame::Notify(std::shared_ptr<platform::Record> message) {
    const auto& alias = message->GetRecordType().Alias();
    bool isHere = false;
    // The event is named after the alias of the message's type, followed by " event". The name is
    // built and the listener is in place before the message is handed over, as the pointer is
    // moved away below.
    ManagerA::EngineCom->AwaitEvent({platform::EventType::FromText(std::string(alias) + " event")},
                                    [&] { isHere = true; });
    mServer.Notify(std::move(message));
    // The message comes with the next answer of the server, so the game sends a request.
    ManagerA::EngineCom->CallXTAMF(std::make_shared<common::PingRequest>());
    StepUntil([&] { return isHere; });
}

}  // namespace isoworld
