/*
 * Builds one scene from many kinds of views and draws it twice: with a renderer that works in
 * memory, whose picture must look like a kept one, and with the renderer of a hidden window, whose
 * picture must match the first. The fixture sets up the screen and the camera, BuildBattlefield
 * fills the world, and Cameras takes the pictures. No frame runs between the two drawings, so both
 * show the same moment.
 */
#include <SDL.h>
#include <gtest/gtest.h>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/map/Camera.h"
#include "engine/map/Cameras.h"
#include "engine/map/DrawList.h"
#include "engine/map/FogView.h"
#include "engine/map/LineView.h"
#include "engine/map/Particles.h"
#include "engine/map/SightCircle.h"
#include "engine/map/SightGrid.h"
#include "engine/map/SpriteView.h"
#include "engine/map/Tilemap.h"
#include "engine/motion/Classes.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/picture/Classes.h"
#include "engine/picture/Material.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Sprite.h"
#include "engine/picture/Texture.h"
#include "engine/screen/Screen.h"
#include "tests/pictures/HiddenWindow.h"
#include "tests/pictures/KeptPicture.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

// A small battlefield with ground, houses, units, effects and fog.
class WorldPictureTest : public testing::Test {
protected:
    // The pictures and skeletons are registered before anything is loaded. With 4.5 as half the
    // height, the camera shows 9 units on 270 pixels, or 30 pixels a unit; 480 pixels are then 16
    // units, and the view spans x from 0 to 16 and y from 0 to 9.
    WorldPictureTest() {
        RegisterPictures();
        RegisterMotion();
        Screen::Get().Resize(480, 270);
        Object* eye = NewObject("Camera");
        eye->tag = "MainCamera";
        eye->SetPosition({8, 4.5f});
        camera = eye->Add<Camera>();
        camera->size = 4.5f;
        camera->background = Color{0.65f, 0.81f, 0.38f, 1};
    }

    // Loads the sprite at once, so it is there for the first picture, and returns the view for
    // callers that change more of it.
    static SpriteView& Put(const std::string& sprite, Vec2 at, const char* sorting = "Units", float scale = 1) {
        Object* object = NewObject(sprite);
        object->SetPosition({at, at.y});  // lower objects are nearer to the camera
        // A negative scale flips the sprite sideways without turning it upside down: -1 becomes
        // (-1, 1).
        object->SetLocalScale({scale, scale > 0 ? scale : -scale});
        auto* view = object->Add<SpriteView>();
        view->sprite = Assets::Get().LoadNow<Sprite>(sprite);
        view->sorting = sorting;
        return *view;
    }

    // Shows a figure frozen at one moment of a clip. The time is set by hand and a time scale of 0
    // keeps it there, however many frames the test runs.
    static void Pose(const char* who, const char* clip, float time, const char* skin, Vec2 at) {
        Object* object = NewObject(who);
        object->SetPosition({at, at.y});
        auto* skeleton = object->Add<Skeleton>();
        skeleton->sorting = "Units";
        skeleton->data = Assets::Get().LoadNow<SkeletonData>(std::string("skeletons/") + who);
        skeleton->skin = skin;
        skeleton->timeScale = 0;
        skeleton->Play(clip, false)->time = time;
    }

    // Paints a tile in memory, so the ground needs no picture files. The part covers the whole
    // texture of 32 by 32 pixels.
    static Asset<Sprite> Tile(std::uint32_t color, std::uint32_t spot) {
        constexpr int side = 32;
        Picture picture(side, side, color);
        picture.Put(Picture(6, 3, spot), 9, 20);
        const auto tile = std::make_shared<Sprite>();
        tile->texture = Texture::From(picture);
        tile->part.size = tile->size = {side, side};
        return tile;
    }

    void BuildBattlefield() {
        auto* ground = NewObject("Ground")->Add<Tilemap>();
        ground->sorting = "Ground";
        ground->cell = {2, 2};
        // 8 columns and 5 rows of cells 2 units wide and high make 16 by 10 units, enough to fill
        // the view. The blank in the last row has no entry among the tiles, which leaves a hole in
        // the ground.
        ground->rows = {"gggggggg", "ggggpggg", "pppppppp", "ggggpggg", "gggg ggg"};
        ground->tiles = {{"g", Tile(0xFF97C257, 0xFF8DB950)}, {"p", Tile(0xFFEED49A, 0xFFD4B377)}};

        Put("sprites/castle/castle_3", {3, 4.2f});
        Put("sprites/castle/castle_1_2", {13, 5});
        Put("sprites/tower/tower", {6.3f, 5.6f});
        Put("sprites/meadow/tree_1", {8.2f, 6.4f});
        Put("sprites/meadow/tree_2", {8.9f, 6});
        Put("sprites/meadow/tree_1", {7.6f, 5.9f}, "Units", -1);
        Put("sprites/meadow/rock_1", {10.5f, 2.2f});
        Put("sprites/marks/selected", {10.5f, 2.2f}, "Marks").color = {1, 1, 1, 0.8f};
        Put("sprites/meadow/bush_1", {6.5f, 2}).OwnMaterial().look = Look::Grey;

        Pose("fighter", "attack_1", 0.3f, "1", {4, 1.4f});
        Pose("wizard", "idle_1", 0, "2", {2, 1});

        SpriteView& health = Put("sprites/marks/hp_own", {3, 8}, "Effects");
        health.size = Vec2{2, 0.2f};
        health.fill = 0.6f;

        auto* beam = NewObject("Beam")->Add<LineView>();
        beam->sorting = "Effects";
        beam->points = {{6.3f, 7.4f}, {8, 8}, {10, 7}, {12, 6}};
        beam->width = 0.12f;
        beam->color = {0.27f, 0.87f, 0.8f, 1};

        Object* fire = NewObject("Sparks");
        fire->SetPosition({10, 4});
        auto* sparks = fire->Add<Particles>();
        sparks->sorting = "Effects";
        sparks->sprite = Assets::Get().LoadNow<Sprite>("sprites/effects/hit_1");
        // No steady stream, just 12 particles at the very start, so they all have the same age in
        // the picture.
        sparks->rate = 0;
        sparks->bursts = {{0, 12}};
        sparks->speed = 3;
        sparks->endSize = 0.5f;
        sparks->endColor = {1, 0.5f, 0, 0};
        // Kept for the test, which starts the effect once a renderer is in use.
        playing = sparks;

        Object* sight = NewObject("Sight");
        grid = sight->Add<SightGrid>();
        grid->size = {16, 10};
        grid->columns = 16;
        grid->rows = 10;
        grid->layer = "Own";
        Object* scout = NewObject("Scout");
        scout->SetLayer("Own");
        scout->SetPosition({11.5f, 6});
        scout->Add<SightCircle>()->radius = 3.5f;
        // Looks twice from different places. What just the first circle reached is now remembered
        // and no longer in sight, so the fog has cells of three kinds: never seen, seen before and
        // in sight.
        grid->Refresh();
        scout->SetPosition({5, 4});
        scout->Get<SightCircle>()->radius = 5.2f;
        grid->Refresh();
        auto* fog = NewObject("Fog")->Add<FogView>();
        fog->sorting = "Fog";
        fog->grid = grid;
        fog->color = {0.17f, 0.12f, 0.24f, 1};
        fog->seen = {0.17f, 0.12f, 0.24f, 0.45f};
        // This sprite is drawn over the fog, but only where the grid has sight.
        SpriteView& copy = Put("sprites/home/den", {14, 1}, "SuperUi");
        copy.seenBy = grid;
        // The limit of sight runs through this place: from the scout at (5, 4), the cell centre
        // (9.5, 1.5) is 5.15 away and within the radius of 5.2, but (9.5, 0.5) is 5.70 away.
        copy.Owner()->SetPosition({9.6f, 0.2f});
    }

    Stage stage;
    Camera* camera = nullptr;
    Particles* playing = nullptr;
    SightGrid* grid = nullptr;
};

TEST_F(WorldPictureTest, ShowsTheBattlefieldInMemoryAndOnTheGraphicsChip) {
    BuildBattlefield();
    Renderer::Use(std::make_unique<Renderer>(480, 270));  // particles only fly if there is a renderer
    playing->Play();
    stage.Frames(15);
    const Picture drawn = Cameras::Get().Picture();
    EXPECT_TRUE(tests::LooksLike(drawn, "tests/engine/map/battlefield.png"));

    Renderer::Use(nullptr);
    tests::HiddenWindow window(480, 270);
    // The comparison with the kept picture is already done here, so a machine without graphics
    // still checks that half.
    if (!window.renderer)
        GTEST_SKIP() << "no graphics here";
    Renderer::Use(std::move(window.renderer));
    Picture onChip;
    // Tries for about a second at least before it gives up. The first round relies on Compare
    // finding an empty picture different from the drawn one; otherwise no picture would be taken.
    for (int i = 0; i < 100 && tests::Compare(onChip, drawn).visible > 0; ++i) {  // pictures load on another thread
        onChip = Cameras::Get().Picture();
        SDL_Delay(10);
    }
    // The loop may also end because its tries ran out, so the result is judged anew, with a little
    // room for differences between the two ways of drawing.
    const tests::Difference difference = tests::Compare(onChip, drawn);
    EXPECT_LT(difference.mean, 0.2);
    EXPECT_LT(difference.visible, 0.0001);
    // Use hands back the renderer that was in use. It returns to its window, so that no renderer
    // stays in use after the window is gone.
    window.renderer = Renderer::Use(nullptr);
}

}  // namespace
}  // namespace engine
