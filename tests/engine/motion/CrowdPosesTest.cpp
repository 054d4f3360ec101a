/*
 * Checks that the poses a crowd shares look like the pose of a lone figure. For each fighter, the
 * crowd is asked for the time wanted, while a Pose of its own is set to the time the crowd should
 * show; then their meshes are compared corner by corner.
 */
#include <gtest/gtest.h>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/motion/Classes.h"
#include "engine/motion/CrowdPoses.h"
#include "engine/motion/SkeletonData.h"
#include "engine/picture/Classes.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

TEST(CrowdPosesTest, SharedPosesLookLikeThoseOfASingleFighter) {
    RegisterPictures();
    RegisterMotion();
    const Stage stage;
    const auto data = Assets::Get().LoadNow<SkeletonData>("skeletons/fighter");
    // Shared times are rounded down to fifteenths of a second: 0.25 * 15 = 3.75 gives 3 / 15 =
    // 0.2, and 0.3 * 15 = 4.5 gives 4 / 15. The other rows change the clip, the skin or the side
    // on the same data, so a pose shared too widely would show up.
    const struct {
        const char *clip, *skin;
        float time, shown;
        bool mirrored;
    } fighters[] = {
        {"run_1", "1", 0.21f, 0.2f, false}, {"run_1", "1", 0.25f, 0.2f, false},
        {"run_1", "1", 0.21f, 0.2f, true},  {"attack_1", "1", 0.21f, 0.2f, false},
        {"run_1", "2", 0.21f, 0.2f, false}, {"run_1", "1", 0.3f, 4 / 15.0f, false},
    };
    for (const auto& one : fighters) {
        SCOPED_TRACE(std::string(one.clip) + " at " + std::to_string(one.time));
        const std::string skin = one.skin;
        const Clip* clip = data->Find(one.clip);
        ASSERT_TRUE(clip);
        Pose alone;
        alone.Take({data, clip, one.shown, skin, one.mirrored});
        const std::vector<Mesh>& shared = data->Crowd().Near({data, clip, one.time, skin, one.mirrored});
        ASSERT_EQ(shared.size(), alone.Pictures().size());
        for (std::size_t i = 0; i < shared.size(); ++i)
            for (std::size_t k = 0; k < shared[i].corners.size(); ++k) {
                // Positions may differ by a rounding error, but the places in the texture must be
                // equal. A missing corner makes at throw instead of reading past the end.
                const Vertex &corner = shared[i].corners[k], &expected = alone.Pictures()[i].corners.at(k);
                EXPECT_LT(Distance(corner.position, expected.position), 1e-4f);
                EXPECT_EQ(corner.uv, expected.uv);
            }
    }
}

}  // namespace
}  // namespace engine
