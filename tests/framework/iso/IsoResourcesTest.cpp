/*
 * Checks how tile textures and scene objects get from files to pictures. A manager is told which
 * file and symbol belong to an id, a load is requested, and the picture appears only after the
 * runtime has run. TileRessourceManager keeps finished tiles in arrays indexed by id, while
 * SceneObjectResourceManager hands out clips by angle to the meshes that wait for them. The
 * fixture installs the loader they share, so it must be set before a test creates or uses a
 * manager.
 */
#include <gmock/gmock.h>

#include "common/core/manager/ManagerA.hpp"
#include "framework/iso/TileRessourceManager.hpp"
#include "framework/iso/scene/Geometry.hpp"
#include "framework/iso/scene/SceneObjectMesh.hpp"
#include "framework/iso/scene/SceneObjectResourceManager.hpp"
#include "support/Folders.hpp"
#include "support/Movie.hpp"
#include "support/RegistryScope.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace framework {
namespace {

using common::ManagerA;
using platform::Canvas;
using platform::Make;
using test::BLUE, test::GREEN, test::RED;
using testing::ElementsAre;
using tovra::Point3D;

constexpr Canvas::Pixel OPAQUE = 0xFF000000;

class IsoResourcesTest : public testing::Test {
protected:
    IsoResourcesTest() { ManagerA::LoaderManager.Set(loader); }

    test::TestRuntime runtime;
    test::RegistryScope registry;
    test::TraceLines trace;
    std::shared_ptr<tovra::Loader> loader = Make<tovra::Loader>();
};

TEST_F(IsoResourcesTest, MakesTilesOfTextures) {
    test::WriteMovie(runtime, "grass.qmv", {{"grass", GREEN}});
    const auto tiles = Make<TileRessourceManager>();
    tiles->SetTileBitmapSize({12, 12});
    tiles->AddResource(7, "grass.png");
    // An id without a resource is refused. For a known id, true only means that the load was
    // requested; the texture comes later.
    EXPECT_FALSE(tiles->LoadTextureByRelativeId(8));
    EXPECT_TRUE(tiles->LoadTextureByRelativeId(7));
    EXPECT_FALSE(tiles->HasNewTileLoaded());
    ASSERT_TRUE(runtime.RunUntil([&] { return tiles->textures[7] != nullptr; }));
    // Asking clears the flag, so a second call returns false until another tile arrives.
    EXPECT_TRUE(tiles->HasNewTileLoaded());
    EXPECT_FALSE(tiles->HasNewTileLoaded());
    EXPECT_EQ(tiles->textures[7]->Width(), 12);
    // The picture is 10 pixels wide and high and the tile 12, so (9, 9) is the last pixel it
    // covers and (10, 10) stays clear.
    EXPECT_EQ(tiles->textures[7]->PixelAt(9, 9), OPAQUE | GREEN);
    EXPECT_EQ(tiles->textures[7]->PixelAt(10, 10), Canvas::CLEAR);

    // A texture can also be a clip of a movie.
    tiles->AddResource(8, "grass.qmv", "grass");
    tiles->LoadResource(8);
    ASSERT_TRUE(runtime.RunUntil([&] { return tiles->textures[8] != nullptr; }));
    EXPECT_EQ(tiles->textures[8]->PixelAt(9, 9), OPAQUE | GREEN);
    // The reset drops the textures but not the loaded files. The next LoadResource therefore fills
    // the slot at once, without running the runtime.
    tiles->ResetRelativeId();
    EXPECT_EQ(tiles->textures[8], nullptr);
    tiles->LoadResource(8);
    EXPECT_NE(tiles->textures[8], nullptr) << "its file is still there";

    tiles->AddResource(9, "nothing.png");
    EXPECT_TRUE(tiles->LoadTextureByRelativeId(9));
    ASSERT_TRUE(runtime.RunUntil([&] { return tiles->IsResourceDownloadFailed(9); }));
    // A failed file is not requested again.
    EXPECT_FALSE(tiles->LoadTextureByRelativeId(9));

    tiles->AddResourceInfo(7, std::make_shared<TileRessource>(TileRessource{.tableId = 7}));
    EXPECT_EQ(tiles->GetResourceInfo(7)->tableId, 7);
    tiles->DeleteResource(7);
    EXPECT_EQ(tiles->textures[7], nullptr);
    EXPECT_EQ(tiles->GetResourceInfo(7), nullptr);
    // Deleting an id that was never added must do no harm.
    tiles->DeleteResource(5000);
}

TEST_F(IsoResourcesTest, FindsTheTilesThatAllWorldsShare) {
    // The runtime has a folder of its own, so the real tiles are linked into it.
    std::filesystem::create_directory_symlink(test::ApplicationFolder() / "areaeditorassets",
                                              runtime.ApplicationFolder() / "areaeditorassets");
    const auto tiles = Make<TileRessourceManager>();
    tiles->SetTileBitmapSize({96, 96});
    const auto onMovie = [&](const tovra::Movie& movie) { tiles->defaults[15] = tiles->MakeTile(movie); };
    const auto onSurface = [&](const tovra::Picture& picture) {
        tiles->surfaces[15] = tiles->MakeTile(*picture);
    };
    const tovra::LoadOptions options{.keepsPixels = true};
    loader->LoadQmv("AreaEditorAssets/Tiles/Template15.qmv", {platform::UNOWNED, onMovie}, options, nullptr);
    loader->LoadImage("AreaEditorAssets/Tiles/Surface15.png", {platform::UNOWNED, onSurface}, options);
    // The two loads finish in no fixed order, so the test waits until both slots are filled.
    ASSERT_TRUE(runtime.RunUntil([&] { return tiles->defaults[15] && tiles->surfaces[15]; }));
    // This type of tile is a whole block, whose picture reaches up to its upper corner.
    for (const auto& picture : {tiles->defaults[15], tiles->surfaces[15]}) {
        // In a tile of 96 by 96, x 48 is the middle column: it is painted near the top and near
        // the bottom, while the upper left corner stays clear.
        EXPECT_NE(picture->PixelAt(48, 4), Canvas::CLEAR);
        EXPECT_NE(picture->PixelAt(48, 90), Canvas::CLEAR);
        EXPECT_EQ(picture->PixelAt(4, 4), Canvas::CLEAR);
    }
}

TEST(TileRessourceTest, ReadsColors) {
    // Parsing skips leading blanks, takes hexadecimal after 0x and stops at the first character
    // that does not fit, so " 12abc" gives 12. A negative number wraps around to 32 bits. Text
    // without a number gives no colour rather than black.
    EXPECT_EQ(TileRessource::ReadColor("0xFF0000")->Value(), 0xFF0000);
    EXPECT_EQ(TileRessource::ReadColor(" 12abc")->Value(), 12);
    EXPECT_EQ(TileRessource::ReadColor("-1")->Value(), 0xFFFFFFFF);
    EXPECT_EQ(TileRessource::ReadColor("grey"), std::nullopt);
    EXPECT_EQ(TileRessource::ReadColor(""), std::nullopt);
}

TEST_F(IsoResourcesTest, ShowsObjectsAsTheyLook) {
    // A clip's name is the symbol followed by the angle, so "obj" has pictures for the angles 2
    // and 8. Their pivots differ, which lets the checks below tell which one is shown.
    test::WriteMovie(runtime, "tree.qmv", {{"obj_2", RED}, {"obj_8", GREEN}},
                     "<Clip name='obj_2' pivotX='5' pivotY='9'/><Clip name='obj_8' pivotX='4' pivotY='10'/>");
    auto& resources = ManagerA::Provide<SceneObjectResourceManager>();
    std::vector<std::string> errors;
    resources.AddEventListener(ResourceEvent::DEFINITION_ERROR,
                               [&](ResourceEvent& event) { errors.push_back(event.symbolName); });
    resources.AddResource(5, "tree.qmv", "obj");
    const auto mesh = Make<SceneObjectMesh>(5), hidden = Make<SceneObjectMesh>(5),
               other = Make<SceneObjectMesh>(5);
    const auto tree = Make<Geometry>(mesh);
    mesh->SetSize3D({2, 1, 3});
    tree->LoadMesh();
    hidden->Load(8);
    // Unloaded while the file is still on its way, this mesh must stay empty when the file
    // arrives.
    hidden->Unload();
    other->Load(8);
    other->RotateMesh(5);
    EXPECT_EQ(mesh->Visual(), nullptr);
    // The angles are known only once the library is loaded.
    EXPECT_THAT(resources.GetAvailableAngle(5), ElementsAre());
    ASSERT_TRUE(runtime.RunUntil([&] { return mesh->Visual() != nullptr; }));
    EXPECT_THAT(resources.GetAvailableAngle(5), ElementsAre(2, 8));
    // The bounds begin at minus the pivot. (-4, -10) belongs to obj_8, the picture for the default
    // orientation. They end at y 0, so (0, -1) is covered and (0, 1) is not.
    EXPECT_EQ(mesh->ScreenBounds(), (platform::Rectangle{-4, -10, 10, 10}));
    EXPECT_EQ(mesh->Overlay()->Parent(), mesh.get());
    EXPECT_TRUE(mesh->Covers({0, -1}));
    EXPECT_FALSE(mesh->Covers({0, 1}));
    EXPECT_EQ(hidden->Visual(), nullptr);
    // The library has no clip for this way to look.
    EXPECT_EQ(other->Visual(), nullptr);
    EXPECT_THAT(errors, ElementsAre("obj_5"));

    tree->Rotate(2);
    // A quarter turn selects obj_2, whose pivot is (5, 9), and swaps the mesh's extents along x
    // and y.
    EXPECT_EQ(mesh->ScreenBounds(), (platform::Rectangle{-5, -9, 10, 10}));
    EXPECT_EQ(mesh->Size3D(), Point3D(1, 2, 3));
    Canvas canvas(20, 20);
    mesh->PaintOnto(canvas, {10, 10}, canvas.Area());
    // Painted with its pivot at (10, 10), the picture starts at (5, 1). The pixel (6, 2) therefore
    // lies inside it and (4, 2) to its left.
    EXPECT_EQ(canvas.PixelAt(6, 2), OPAQUE | RED);
    EXPECT_EQ(canvas.PixelAt(4, 2), Canvas::CLEAR);

    // Others can show the object, too: as it looks by default, or as the name of its symbol says.
    resources.AddResource(6, "tree.qmv", "obj_2");
    resources.LoadResource(6);
    ASSERT_TRUE(runtime.RunUntil([&] { return resources.IsResourceLoaded(6); }));
    const auto palette = Make<platform::DisplayContainer>();
    // Position 9 lies past the end, so both children are appended. The next call inserts its clip
    // at position 1, which pushes obj_2 to the end. Passing true makes a child ignore touches, as
    // the checks of Touchable show.
    for (const std::int32_t id : {5, 6}) resources.AddChild(id, palette, true, 9);
    resources.AddChildAngle(6, 8, palette, false, 1);
    ASSERT_EQ(palette->NumChildren(), 3u);
    EXPECT_EQ(palette->GetChildAt(0)->PivotY(), 10);
    EXPECT_EQ(palette->GetChildAt(1)->PivotY(), 10);
    EXPECT_TRUE(palette->GetChildAt(1)->Touchable());
    EXPECT_EQ(palette->GetChildAt(2)->PivotY(), 9);
    EXPECT_FALSE(palette->GetChildAt(2)->Touchable());

    tree->UnloadMesh();
    EXPECT_EQ(mesh->Visual(), nullptr);
    EXPECT_EQ(mesh->Overlay()->Parent(), nullptr);

    // An animation goes on, whether or not the object is in view.
    const auto animation = resources.GetAngleDefinition(5, 2);
    // A clip set by Show outlasts a load and an unload, unlike the picture from the library, which
    // was gone after the UnloadMesh above.
    mesh->Show(animation);
    tree->LoadMesh();
    tree->UnloadMesh();
    EXPECT_EQ(mesh->Visual(), animation);
}

}  // namespace
}  // namespace framework
