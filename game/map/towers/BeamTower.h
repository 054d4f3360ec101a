#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Numbers.h"
#include "game/map/towers/ProtectBuild.h"

namespace engine {
class LineView;
}

namespace game {
class PlayParticle;

// A tower that burns one enemy at a time with a constant beam.
class BeamTower : public ProtectBuild {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;
    void OnDestroy() override;

    std::string NameWithState(std::string_view name) const override;
    void AttackObject(const Hit& hit) override;

protected:
    void OnInitComplete() override;

private:
    void Begin(MapObject& enemy);
    void Shine();
    void Leave();
    void End();
    void Hide();
    engine::Task<> Burn();
    engine::Task<> Blink();

    engine::Ref<engine::LineView> beam;
    engine::Ref<PlayParticle> blastEffect;
    engine::Ref<engine::Object> lineEffect;  // the template of the effects along the beam
    engine::Color colorBlink{1, 0.6f, 0.6f};
    int countLinePoints = 12;

    std::vector<engine::Ref<engine::Object>> lineEffects;
    engine::Ref<MapObject> attackedTarget;
    std::optional<Adjustable<engine::Color>::Change> blink;
    engine::Ref<PlayParticle> blastOnTarget;
    bool isBeamOn = false;
};

}  // namespace game
