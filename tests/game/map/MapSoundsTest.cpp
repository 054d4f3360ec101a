/*
 * Plays clips through the map's sounds and checks which of them reach the mixer. The rules under
 * test are variety within a family of clips, a limit on crowds and silence for distant,
 * unimportant sounds. Play empties the mixer's list after each request, so a test sees just what
 * that request caused.
 */
#include <gtest/gtest.h>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/map/Camera.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundClip.h"
#include "game/map/MapSounds.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

class MapSoundsTest : public testing::Test {
protected:
    MapSoundsTest() {
        engine::Object* eye = engine::NewObject("Eye");
        eye->tag = "MainCamera";
        eye->Add<engine::Camera>();
        // The members are built before this body runs, so sounds noted in the meantime are dropped
        // here.
        engine::Mixer::Get().heard.clear();
    }
    std::vector<std::string> Play(const char* clip, engine::Vec2 place = {}) {
        sounds.Play(engine::Assets::Get().LoadNow<engine::SoundClip>(std::string("sounds/") + clip), place);
        return std::exchange(engine::Mixer::Get().heard, {});
    }

    Battlefield field;
    MapSounds& sounds = *engine::NewObject("Sounds")->Add<MapSounds>();
};

TEST_F(MapSoundsTest, TheSameSoundIsNotPlayedTwiceInARow) {
    std::string last;
    for (int i = 0; i < 20; ++i) {
        // The request names sword_1 each time, yet another clip of the same family may be played
        // instead.
        const std::vector<std::string> heard = Play("sword_1");
        ASSERT_EQ(heard.size(), 1u);
        EXPECT_TRUE(heard.front().starts_with("sword_"));
        EXPECT_NE(heard.front(), last);
        last = heard.front();
        // The pause is well above the 0.08 s that the crowd test names, so no request is dropped
        // for coming too soon.
        field.stage.Advance(engine::Seconds(0.5f));
    }
}

TEST_F(MapSoundsTest, SoundsOfACrowdAreLimited) {
    std::size_t heard = 0;
    // This makes 60 x 50 = 3000 requests, of which 12 at most may be heard. The lower bound
    // catches a limiter that falls silent after the first few.
    for (int frame = 0; frame < 60; ++frame) {
        for (int i = 0; i < 50; ++i)
            heard += Play("sword_1").size();
        field.stage.Frames();
    }
    EXPECT_GT(heard, 3u);
    EXPECT_LE(heard, 12u) << "no two within 0.08 s";
}

TEST_F(MapSoundsTest, OnlyImportantSoundsAreHeardFromAfar) {
    const engine::Vec2 away{50, 0};
    EXPECT_TRUE(Play("sword_1", away).empty());
    EXPECT_EQ(Play("castle_hit_1", away).size(), 1u);
    EXPECT_EQ(Play("castle_fall", away).size(), 1u);
}

}  // namespace
}  // namespace game
