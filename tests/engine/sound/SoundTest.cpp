/*
 * Tests sounds in two ways. The silent tests move the time of a Stage and ask the sources whether
 * they still play. The heard tests run an App frame by frame on SDL's dummy audio driver and read
 * the volumes that SDL_mixer holds, where 128 is full.
 */
#include <SDL.h>
#include <SDL_mixer.h>
#include <filesystem>
#include <gtest/gtest.h>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Instantiate.h"
#include "engine/sound/Classes.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundSource.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

Asset<SoundClip> Clip(const std::string& name) { return Assets::Get().LoadNow<SoundClip>("sounds/" + name); }

// Without a name the source gets no clip of its own, which is enough for PlayOnce.
SoundSource* Source(const std::string& clip = {}) {
    auto* source = NewObject("Source")->Add<SoundSource>();
    if (!clip.empty())
        source->clip = Clip(clip);
    return source;
}

class SoundTest : public testing::Test {
protected:
    static void SetUpTestSuite() { RegisterSound(); }
};

class SilentSoundTest : public SoundTest {
protected:
    Stage stage;
};

TEST_F(SilentSoundTest, SourcesPlayForTheLengthOfTheirClips) {
    SoundSource* beam = Source("beam");  // lasts 2 s
    beam->Play();
    beam->PlayOnce(Clip("lose"));  // lasts 5.6 s
    stage.Advance(Seconds(3));
    EXPECT_TRUE(beam->IsPlaying()) << "the second one, over the first";
    // At 3 s the beam is over and the other sound goes on. The new beam ends at 5 s and the other
    // sound at 5.6 s, so at 5.7 s both are over.
    beam->Play();
    stage.Advance(Seconds(2.7f));
    EXPECT_FALSE(beam->IsPlaying());

    beam->loop = true;
    beam->Play();
    stage.Advance(Seconds(5));
    EXPECT_TRUE(beam->IsPlaying());
    beam->SetEnabled(false);
    EXPECT_FALSE(beam->IsPlaying());
    beam->Play();
    beam->PlayOnce(Clip("lose"));
    beam->SetEnabled(true);
    EXPECT_FALSE(beam->IsPlaying()) << "an inactive object starts no sound";
    // The two calls on the disabled source add nothing here, not even after it is enabled again.
    EXPECT_EQ(Mixer::Get().heard, (std::vector<std::string>{"beam", "lose", "beam", "beam"}));
}

TEST_F(SilentSoundTest, TheOldestSingleShotGivesWay) {
    SoundSource* ray = Source("beam");
    ray->loop = true;
    ray->Play();
    std::vector<SoundSource*> shots;
    // The looping beam already takes one place, so the last shot is one too many. The first shot
    // must stop, not the beam, which is older but no single shot.
    for (int i = 0; i < Mixer::mostSounds; ++i) {
        shots.push_back(Source());
        shots.back()->PlayOnce(Clip("sword_1"));
    }
    EXPECT_TRUE(ray->IsPlaying());
    EXPECT_FALSE(shots[0]->IsPlaying());
    EXPECT_TRUE(shots[1]->IsPlaying());
    EXPECT_TRUE(shots.back()->IsPlaying());
}

TEST_F(SilentSoundTest, ANewTuneStopsTheOldOne) {
    SoundSource* menu = Source("menu");
    SoundSource* battle = Source("battle");
    menu->Play();
    battle->Play();
    EXPECT_FALSE(menu->IsPlaying());
    EXPECT_TRUE(battle->IsPlaying());
}

TEST_F(SilentSoundTest, AllShippedSoundsAreWhole) {
    // The path is relative, so the tests must be started from the folder that contains `content`.
    for (const auto& file : std::filesystem::directory_iterator("content/sounds"))
        if (file.path().extension() == ".ogg")
            EXPECT_GT(Clip(file.path().stem().string())->length, 0.02f) << file.path();
}

class HeardSoundTest : public SoundTest {
protected:
    // The comma sets the variable before the App exists, because SDL reads it when it opens the
    // audio. `data` is declared before `app`, which needs its path.
    HeardSoundTest()
        : app((SDL_setenv("SDL_AUDIODRIVER", "dummy", 1), AppOptions{.data = data.Path() / "data", .window = true})) {}

    const TempFolder data;
    App app;
};

TEST_F(HeardSoundTest, MixesReachTheDevice) {
    SoundSource* button = Source("ui_press_1");
    SoundSource* music = Source("battle");
    SoundSource* blow = Source("tower_fall");
    for (SoundSource* source : {button, music, blow}) {
        source->loop = true;
        source->Play();
    }
    blow->volume = 0.5f;
    // A volume of -1 only asks for the current one. The tune plays as music and takes no channel,
    // so `blow` has channel 1.
    const auto volumes = [] { return std::vector<int>{Mix_Volume(0, -1), Mix_VolumeMusic(-1), Mix_Volume(1, -1)}; };
    app.Frame(0.1f);
    EXPECT_EQ(volumes(), (std::vector<int>{128, 128, 64}));
    EXPECT_TRUE(Mix_Playing(0) && Mix_Playing(1) && Mix_PlayingMusic());

    Mixer::Get().Blend("half", 0.4f);
    app.Frame(0.2f);
    // Halfway through the 0.4 s the mix has gone from 1 to 0.75: the music is at 96, and `blow` at
    // 0.5 * 0.75 * 128 = 48. The button is not affected.
    EXPECT_EQ(volumes(), (std::vector<int>{128, 96, 48}));
    app.Frame(0.2f);
    EXPECT_EQ(volumes(), (std::vector<int>{128, 64, 32}));
    EXPECT_THROW(Mixer::Get().Blend("loud", 0), Error);

    DestroyNow(blow->Owner());
    music->Stop();
    EXPECT_FALSE(Mix_Playing(1) || Mix_PlayingMusic());
}

TEST_F(HeardSoundTest, MusicGetsQuieterDuringSignals) {
    SoundSource* music = Source("battle");
    music->Play();
    app.Frame(1);
    Source()->PlayOnce(Clip("castle_fall"));
    app.Frame(0.05f);
    // Halfway between 128 and the final 51 is 89.5, which appears as 90.
    EXPECT_EQ(Mix_VolumeMusic(-1), 90) << "half of its way down";
    app.Frame(0.5f);
    EXPECT_EQ(Mix_VolumeMusic(-1), 51);
    // First the signal has to end, then the music gets a second to rise again.
    app.Frame(Clip("castle_fall")->length);
    app.Frame(1);
    EXPECT_EQ(Mix_VolumeMusic(-1), 128);
}

}  // namespace
}  // namespace engine
