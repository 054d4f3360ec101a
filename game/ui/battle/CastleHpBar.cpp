#include "game/ui/battle/CastleHpBar.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "game/units/MapObject.h"

namespace game {

void CastleHpBar::Describe(engine::Archive& archive) {
    archive.Needs("Fill", fill).Needs("Trail", trail).Needs("Amount", amount);
}

void CastleHpBar::Follow(MapObject& castle) {
    changes =
        castle.Health.OnChangeHp.Subscribe([this](float hp, float fraction, bool, bool) { SetState(hp, fraction); });
    SetState(castle.Health.Hp, castle.Health.DeltaHp());
}

void CastleHpBar::Throb() {
    constexpr float beat = 0.4f;
    const engine::Color glowing{1, 0.45f, 0.4f, 1};
    engine::StopTweens(Owner());
    Owner()->Get<engine::Image>()->color = glowing;
    engine::Scale(Owner(), {1.04f, 1.12f}, beat).With(engine::Ease::InOutSine).Repeat(-1, true);
}

void CastleHpBar::SetState(float hp, float fraction) const {
    constexpr float quick = 0.1f, slow = 1;
    const float share = std::clamp(fraction, 0.0f, 1.0f);
    engine::StopTweens(fill.Get());
    engine::StopTweens(trail.Get());
    engine::Animate(fill.Get(), &engine::Image::fillAmount, share, quick).With(engine::Ease::Linear);
    engine::Animate(trail.Get(), &engine::Image::fillAmount, share, slow);
    amount->text = std::to_string(std::lrint(std::max(hp, 0.0f))) + " HP";
}

}  // namespace game
