// Shows what the isometric world can do, as no screen of the game opens it: somebody walks over an island, a
// neighbour comes, a zone takes them to the shore, they wait for their turn at the well, and then they build.
// Takes pictures into "pictures", below the folder that it is given or the one where it runs, and says what
// went wrong: `isoworld [FOLDER]`.
#include <filesystem>
#include <iostream>

#include "IsleGame.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "framework/world/EItemTemplateToGeometryClassBridge.hpp"
#include "tovraToolKit/display/DisplayObjectUtil.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace {

using namespace framework;
namespace core = driftpeak::core;
using isoworld::IsleGame;
using tovra::Point3D;

bool isFine = true;

void Check(bool isRight, const char* what) {
    if (isRight) return;
    std::cout << "Wrong: " << what << '\n';
    isFine = false;
}

bool IsAt(const IsleGame& game, std::int32_t avatar, const Point3D& place) {
    const auto found = game.Find(avatar);
    return found && found->IsoGeometry()->Position3D().Dist(place) < 0.01;
}

// Whether a finger on the middle of an object touches it, once it takes touches at all.
bool CanBeTouched(Geometry& object) {
    tovra::DisplayObjectUtil::EnableMouseProperties(object);
    const platform::Rectangle bounds = object.GetBounds(&object);
    return object.HitTest({bounds.x + bounds.width / 2, bounds.y + bounds.height / 2}) == &object;
}

bool WalkTo(IsleGame& game, const Point3D& place) {
    game.Get<WorldManager>().MoveAvatar(place);
    for (int i = 0; i < 100 && !IsAt(game, IsleGame::PLAYER, place); ++i) game.Step(3);
    return IsAt(game, IsleGame::PLAYER, place);
}

// The avatar walks around the wall, and up the ramp into the village.
void Walk(IsleGame& game) {
    game.TakePicture("1_arrival");
    game.Get<WorldManager>().MoveAvatar({7, 7, 1});
    game.Step(40);
    game.TakePicture("2_around_the_wall");
    for (int i = 0; i < 40; ++i) game.Step(3);
    Check(IsAt(game, IsleGame::PLAYER, {7, 7, 1}), "The player doesn't get around the wall.");
    Check(WalkTo(game, {3, 4, 2}), "The player doesn't get up the ramp.");
    game.TakePicture("3_up_the_ramp");
}

std::shared_ptr<core::NodePath> Node(double x, double y, double z) {
    const auto node = std::make_shared<core::NodePath>();
    node->x = x;
    node->y = y;
    node->z = z;
    return node;
}

// The server tells of another avatar, and of its way.
void Meet(IsleGame& game) {
    const auto neighbour = std::make_shared<core::GetAvatarResponse>();
    neighbour->avatar = std::make_shared<core::Avatar>();
    neighbour->avatar->id = neighbour->avatar->avatarPlayerId = IsleGame::NEIGHBOUR;
    neighbour->avatar->name = "Mira";
    neighbour->avatar->x = 7;
    neighbour->avatar->y = 3;
    neighbour->avatar->z = 2;
    game.Notify(neighbour);
    const auto move = std::make_shared<core::MoveAvatarResponse>();
    move->avatarId = IsleGame::NEIGHBOUR;
    move->speed = 3;
    move->nodePathArray = {Node(7, 3, 2), Node(7, 5, 2), Node(6, 5, 2)};
    game.Notify(move);
    game.Step(40);
    Check(IsAt(game, IsleGame::NEIGHBOUR, {6, 5, 2}), "The neighbour doesn't go where the server says.");
    game.TakePicture("4_neighbour");
}

// The neighbour is at the well, so the player waits.
void UseTheWell(IsleGame& game) {
    auto& objects = game.Get<InteractiveObjectManager>();
    const auto well =
        std::dynamic_pointer_cast<InteractiveObject>(game.World().GetSceneObjectById(isoworld::WELL));
    if (!well) return Check(false, "Nobody can use the well.");
    Check(CanBeTouched(*well), "The well can't be touched.");
    const auto info = platform::Make<ObjectInfo>(
        ObjectInfoTemplate{.name = "the well", .hasQueue = true, .itemId = isoworld::WELL},
        ObjectSpots{well->Position3D(), {6, 5, 2}, {3, 5, 2}, {3, 4, 2}});
    well->SetObjectInformation(info);
    info->AddAvatar(game.Find(IsleGame::NEIGHBOUR));

    game.Server().queues[isoworld::WELL] = 1;
    objects.StartInteract(isoworld::WELL, 0);
    game.StepUntil([&] { return game.Find(IsleGame::PLAYER)->isWaitingInteraction; });
    game.Step(40);
    Check(IsAt(game, IsleGame::PLAYER, {3, 5, 2}), "The player doesn't wait at the well.");
    game.TakePicture("5_waiting_at_the_well");

    info->RemoveAvatar(game.Find(IsleGame::NEIGHBOUR));
    const auto leave = std::make_shared<core::MoveAvatarResponse>();
    leave->avatarId = IsleGame::NEIGHBOUR;
    leave->speed = 3;
    leave->nodePathArray = {Node(6, 5, 2), Node(7, 5, 2), Node(7, 3, 2)};
    game.Notify(leave);
    const auto turn = std::make_shared<core::UpdateInteractResponse>();
    turn->itemId = isoworld::WELL;
    game.Notify(turn);
    game.Step(60);
    Check(IsAt(game, IsleGame::PLAYER, {6, 5, 2}), "The player doesn't get to the well.");
    game.TakePicture("6_at_the_well");
}

void Teleport(IsleGame& game) {
    game.Get<WorldManager>().MoveAvatar({9, 8, 1});
    game.Step(150);
    Check(IsAt(game, IsleGame::PLAYER, {14, 8, 0}), "The zone doesn't take the player to the shore.");
    game.LookAt({13, 7, 0});
    game.TakePicture("7_taken_to_the_shore");
}

core::ItemPointer Item(const IsleGame& game, std::int32_t id) {
    return game.Get<core::InventoryManager>().CacheLogic().GetItemById(id);
}

void Build(IsleGame& game) {
    auto& editor = game.Get<AreaIsoManager>();
    editor.StartEdition(isoworld::AREA);
    Check(game.StepUntil([&] { return editor.IsEditing(); }), "The editor doesn't open.");
    game.LookAt({5, 5, 0});
    // Items have ids in the order of `isle::Things`.
    const std::int32_t house = isoworld::FIRST_THING, tree = house + 4, lamp = tree + 22;
    constexpr std::int32_t NONE = EAreaIsoActionError::ERROR_NONE;
    Check(editor.RotateAreaObject(Item(game, house), 2) == NONE, "The house can't be turned.");
    Check(editor.MoveAreaObject(Item(game, lamp), {4, 4, 2}) == NONE, "The lamp can't be moved.");
    Check(editor.RemoveAreaObject(Item(game, tree)) == NONE, "The tree can't be felled.");
    const auto field = game.World().GetTileData(11, 2, 1);
    Check(editor.ChangeTileTexture({0, 2, 2}, {3, 3},
                                   static_cast<std::int32_t>(Tile::TEXTURE_ID.Get(field))) == NONE,
          "The field can't be laid.");
    game.Step(10);
    game.World().ForceRedraw();  // removes the white frames that show where tiles have changed
    game.TakePicture("8_building");
    editor.RemoveAreaObject(Item(game, house));
    game.Step(3);
    editor.Undo();

    bool isSaved = false;
    editor.AwaitEvent({core::AreaManagerEvent::SAVE_ALL},
                      [&](core::AreaManagerEvent& event) { isSaved = event.Success(); });
    editor.SaveAll();
    Check(game.StepUntil([&] { return isSaved; }), "The server doesn't keep what was built.");
    Check(game.Server().items.at(tree)->containerId == IsleGame::INVENTORY,
          "The tree isn't in the inventory.");
}

}  // namespace

int main(int count, char** arguments) {
    if (count > 1) std::filesystem::current_path(arguments[1]);
    tovra::Log::SetPriority(tovra::Log::IGNORE);
    // This game makes a class of its own for wells, so that they can be used.
    EItemTemplateToGeometryClassBridge::AddClassBridge(
        core::InteractiveObjectTemplate::StaticRecordType(),
        [](std::shared_ptr<Mesh> mesh) { return platform::Make<InteractiveObject>(std::move(mesh)); });
    IsleGame game;
    Check(game.Enter({4, 12, 1}), "The island can't be shown.");
    Walk(game);
    Meet(game);
    UseTheWell(game);
    Teleport(game);
    Build(game);
    game.Leave();
    Check(game.Enter({3, 6, 1}), "The island can't be shown again.");
    game.TakePicture("9_back_again");
    Check(game.World().GetSceneObjectById(isoworld::FIRST_THING + 4) == nullptr, "The tree grows again.");
    std::cout << "The pictures are in the folder \"pictures\".\n";
    return isFine ? 0 : 1;
}
