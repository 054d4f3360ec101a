/*
 * Checks that the sound manager obeys the player's switches for music and sounds. The fixture
 * creates the manager from its template, and the tests then compare the names of the clips that
 * the mixer has noted. Heard empties that list, so each comparison covers only what was played
 * since the one before.
 */
#include <gtest/gtest.h>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/objects/Classes.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "engine/sound/Classes.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundClip.h"
#include "game/common/Classes.h"
#include "game/common/SoundManager.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

class SoundManagerTest : public testing::Test {
public:
    static void SetUpTestSuite() {
        engine::RegisterObjects();
        engine::RegisterSound();
        RegisterCommon();
    }

protected:
    // The stage is a member and thus exists before this body loads the template; the types have
    // been registered even earlier.
    SoundManagerTest() {
        const auto manager = engine::Assets::Get().LoadNow<engine::Template>("templates/common/SoundManager");
        engine::Instantiate(&manager->Root());
        sounds = SoundManager::Get();
        stage.Frames();
    }

    static SoundManager::AudioClip Clip(const std::string& name) {
        return engine::Assets::Get().LoadNow<engine::SoundClip>("sounds/" + name);
    }
    std::string Heard() {  // the sounds since the last call
        std::string names;
        for (const std::string& name : std::exchange(engine::Mixer::Get().heard, {}))
            names += name + " ";
        return names;
    }

    engine::Stage stage;
    engine::Ref<SoundManager> sounds;
};

TEST_F(SoundManagerTest, PlaysWhatThePlayerHasSwitchedOn) {
    // The first switch is for music, the second for sounds.
    sounds->UpdateEnabled(false, false);
    sounds->PlayMusic(Clip("battle"), true, true);
    sounds->PlaySound(Clip("alert"));
    EXPECT_EQ(Heard(), "");

    // UpdateEnabled calls this to start the music when music is switched on and none is playing.
    const auto menuMusic = [&] { sounds->PlayMusic(Clip("battle"), true, true); };
    sounds->UpdateEnabled(true, false, menuMusic);
    // Repeats the call on purpose: it must not start the music afresh.
    sounds->UpdateEnabled(true, false, menuMusic);
    sounds->PlaySound(Clip("alert"));
    EXPECT_EQ(Heard(), "battle ") << "once: it is playing already";
    EXPECT_FALSE(sounds->SoundEnabled());

    sounds->UpdateEnabled(true, true);
    // Only the alert is heard now, because the music has been playing on since the earlier call.
    sounds->PlaySound(Clip("alert"));
    EXPECT_EQ(Heard(), "alert ");
    sounds->Stop();
    // The switches are the same as before, but after Stop no music plays, so the function is
    // called again.
    sounds->UpdateEnabled(true, true, menuMusic);
    EXPECT_EQ(Heard(), "battle ");
}

}  // namespace
}  // namespace game
