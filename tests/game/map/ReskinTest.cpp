/*
 * Checks that a group of objects gets the pictures of another skin when it is created, and gets
 * the old ones back in reverse. The template's root is never reskinned, so it serves as the
 * original with which the instance is compared.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/map/SpriteView.h"
#include "engine/map/Tilemap.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "engine/picture/Sprite.h"
#include "game/map/Reskin.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

TEST(ReskinTest, ReplacesThePicturesOfItsChildrenByAnotherSeasons) {
    const Battlefield field;
    const auto source = engine::Template::Read(engine::Json::parse(R"({
        "name": "Grove",
        "components": [{"type": "Reskin", "skinContainer": "records/skins/Snow"}],
        "children": [
            {"name": "Tree", "components": [{"type": "SpriteView", "sprite": "sprites/meadow/tree_1"}]},
            {"name": "Mark", "components": [{"type": "SpriteView", "sprite": "sprites/marks/build"}]},
            {"name": "Tiles", "components": [{"type": "Tilemap", "tiles": {"a": "sprites/meadow/rock_1"}, "rows": ["a"]}]}
        ]
    })"),
                                               "a grove");
    const auto pictureOf = [](const engine::Object& grove, const char* name) {
        return grove.Child(name)->Get<engine::SpriteView>()->sprite;
    };
    const engine::Object& summer = source->Root();
    engine::Object& winter = *engine::Instantiate(&source->Root());
    // The new picture has the same name as the old one but is a different sprite, since a skin
    // finds its replacements by name.
    EXPECT_EQ(pictureOf(winter, "Tree")->name, "tree_1");
    EXPECT_NE(pictureOf(winter, "Tree"), pictureOf(summer, "Tree"));
    EXPECT_EQ(pictureOf(winter, "Mark"), pictureOf(summer, "Mark")) << "the skin has none of that name";
    // A tilemap keeps its pictures in a table from letters to sprites, so the skin has to replace
    // them there as well.
    EXPECT_NE(winter.Child("Tiles")->Get<engine::Tilemap>()->tiles,
              summer.Child("Tiles")->Get<engine::Tilemap>()->tiles);

    winter.Get<Reskin>()->reverse = true;
    // Creation has already run once during Instantiate, so it is called again by hand for the new
    // direction to take effect. This time it starts from the winter pictures.
    winter.Get<Reskin>()->OnCreate();
    EXPECT_EQ(pictureOf(winter, "Tree"), pictureOf(summer, "Tree")) << "in reverse it is summer again";
}

}  // namespace
}  // namespace game
