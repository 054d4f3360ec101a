/*
 * Plays three particle effects, one that runs once, one that bursts and one that loops, through
 * the same simulated seconds, first without a renderer and then with one. IsPlaying has to answer
 * alike in both rounds. The count of particles differs: without a renderer it stays 0.
 */
#include <gtest/gtest.h>
#include <memory>

#include "engine/map/Particles.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Sprite.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

// A particle is drawn with four corners, so 20 corners in the first mesh mean 5 particles. Later
// meshes are not counted.
std::size_t Flying(const Particles& particles) {
    std::vector<Mesh> meshes;
    particles.Build(meshes);
    return meshes.empty() ? 0 : meshes.front().corners.size() / 4;
}

TEST(ParticlesTest, PlayAsLongWithAWindowAsWithout) {
    for (const bool drawn : {false, true}) {
        Stage stage;
        if (drawn)
            Renderer::Use(std::make_unique<Renderer>(10, 10));
        const auto make = [] {
            auto* particles = NewObject("Sparks")->Add<Particles>();
            particles->sprite = std::make_shared<Sprite>();
            particles->duration = 1;
            particles->life = 0.5f;
            return particles;
        };
        Particles* once = make();
        Particles* burst = make();
        burst->rate = 0;
        burst->bursts = {{0.2f, 4, 2}};
        Particles* endless = make();
        endless->loop = true;
        for (Particles* particles : {once, burst, endless}) {
            EXPECT_FALSE(particles->IsPlaying());
            particles->Play();
        }
        stage.Advance(Seconds(0.6f));
        EXPECT_TRUE(once->IsPlaying() && burst->IsPlaying() && endless->IsPlaying());
        EXPECT_EQ(Flying(*burst), drawn ? 8 : 0);
        EXPECT_EQ(Flying(*endless), drawn ? 5 : 0);  // 10 particles a second live for half a second each
        stage.Advance(Seconds(0.3f));
        // The burst ends before its duration of 1 s, since no more particles are due and the last
        // ones have died by 0.9 s.
        EXPECT_FALSE(burst->IsPlaying());
        EXPECT_EQ(Flying(*burst), 0);
        stage.Advance(Seconds(0.5f));
        // 1.4 s have passed. Particles born just before 1 s live until nearly 1.5 s, so the effect
        // still plays; at 1.6 s it is over.
        EXPECT_TRUE(once->IsPlaying());
        stage.Advance(Seconds(0.2f));
        EXPECT_FALSE(once->IsPlaying());
        stage.Advance(Seconds(5));
        EXPECT_TRUE(endless->IsPlaying());
        // Stop changes IsPlaying at once, but the 5 particles already in flight live out their
        // half second.
        endless->Stop();
        EXPECT_FALSE(endless->IsPlaying());
        EXPECT_EQ(Flying(*endless), drawn ? 5 : 0);
        stage.Advance(Seconds(0.6f));
        EXPECT_EQ(Flying(*endless), 0);
        Renderer::Use(nullptr);
    }
}

}  // namespace
}  // namespace engine
