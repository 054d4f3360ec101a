/*
 * On each update, logs the distance from its object to the ProtectBuild that the scenes' search
 * finds, and nothing if there is none.
 */
#include "game/map/TestDistance.h"

#include "engine/data/Log.h"
#include "engine/language/Format.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "game/map/towers/ProtectBuild.h"

namespace game {

void TestDistance::OnUpdate() {
    if (const auto* tower = engine::Scenes::Get().Find<ProtectBuild>()) {
        const engine::Vec2 from = Owner()->Position(), to = tower->Position();
        engine::Log(engine::LogLevel::Info, engine::Format("Distance to tower: {0}", {engine::Distance(from, to)}));
    }
}

}  // namespace game
