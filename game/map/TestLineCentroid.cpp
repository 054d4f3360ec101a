/*
 * When its object starts, passes both points to the LineView beside it, logs the angle between
 * them and schedules the object's destruction.
 */
#include "game/map/TestLineCentroid.h"

#include "engine/data/Log.h"
#include "engine/language/Format.h"
#include "engine/map/LineView.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Instantiate.h"
#include "game/common/Vector2Extension.h"

namespace game {

void TestLineCentroid::Describe(engine::Archive& archive) { archive("PointFirst", PointFirst)("PointTwo", PointTwo); }

void TestLineCentroid::OnStart() {
    // upright is subtracted from the angle, so 90 degrees is logged as 0.
    constexpr float seen = 2, upright = 90;
    engine::Beside<engine::LineView>(*this).points = {PointFirst, PointTwo};
    engine::Log(engine::LogLevel::Info,
                engine::Format("angle between two points: {0}", {AngleBetweenVector2(PointFirst, PointTwo) - upright}));
    engine::Destroy(Owner(), seen);
}

}  // namespace game
