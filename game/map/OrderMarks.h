#pragma once

#include <memory>
#include <vector>

#include "engine/base/Archive.h"
#include "game/map/BlinkTarget.h"
#include "game/map/PathLine.h"

namespace engine {
class SoundClip;
}

namespace game {
class MapObject;

// Confirms where the player at this device has sent his units: a mark blinks there, a line leads there, and the units
// answer.
class OrderMarks : public engine::Component {
public:
    OrderMarks();
    ~OrderMarks() override;
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Task<> Listen();
    void Answer(engine::Vec3 place, const MapObject* attacked = nullptr);
    engine::Object* CreateBlinkTarget(bool isAttack, engine::Vec3 place);
    engine::Task<> DrawGroupPath(engine::Vec3 from, engine::Vec3 to, bool isAttack);

    engine::Ref<PathLine> path;
    engine::Ref<BlinkTarget> blinkTarget, blinkAttack;
    std::unique_ptr<PoolBlinksTarget> poolBlinksTargets, poolBlinksAttacks;
    std::vector<engine::Asset<engine::SoundClip>> sounds;  // the units' answers; a random one is played
    PathLine::Points line;
    engine::TaskHandle showing;
};

}  // namespace game
