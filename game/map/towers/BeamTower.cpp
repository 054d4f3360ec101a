#include "game/map/towers/BeamTower.h"

#include <utility>

#include "engine/core/Waits.h"
#include "engine/map/LineView.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "game/common/PlayParticle.h"
#include "game/common/SpineAnimNames.h"
#include "game/players/PlayerController.h"
#include "game/units/SpineAnimation.h"
#include "game/units/moves/Heading.h"
#include "game/units/shots/Bullet.h"

namespace game {

namespace {

constexpr float secondsBetweenBlinks = 0.1f;

}  // namespace

void BeamTower::Describe(engine::Archive& archive) {
    ProtectBuild::Describe(archive);
    archive("beam", beam)("blastEffect", blastEffect)("lineEffect", lineEffect)("colorBlink", colorBlink)(
        "countLinePoints", countLinePoints);
}

void BeamTower::OnInitComplete() {
    ProtectBuild::OnInitComplete();
    for (int i = 0; lineEffect && i < countLinePoints; ++i) {
        lineEffects.emplace_back(engine::Instantiate(lineEffect.Get(), Owner()));
        lineEffects.back()->SetActive(false);
    }
    Start(Burn());
    Start(Blink());
}

// While the beam is on, there is no attack animation, so the tower begins no other attack.
std::string BeamTower::NameWithState(std::string_view name) const {
    if (name == SpineAnimNames::AttackIdle || name == SpineAnimNames::AttackEnd)
        return std::string(name);
    if (name == SpineAnimNames::Attack)
        return std::string(isBeamOn ? "" : SpineAnimNames::AttackStart);
    return ProtectBuild::NameWithState(name);
}

void BeamTower::AttackObject(const Hit& hit) {
    if (!hit.target || attackedTarget == hit.target)
        return;
    if (attackedTarget) {
        Leave();
        Hide();
    }
    attackedTarget = hit.target;
    Begin(*hit.target);
}

void BeamTower::Begin(MapObject& enemy) {
    if (!std::exchange(isBeamOn, true) && spineAnimation)
        spineAnimation->PlaySpineAnimation(SpineAnimNames::AttackIdle);
    if (blastEffect) {
        blastEffect->Play();
        blastOnTarget = engine::Instantiate(blastEffect.Get(), enemy.Owner());
        blastOnTarget->Owner()->SetLocalPosition(Bullet::Chest);
        blastOnTarget->Play();
    }
    enemy.Attackers.AddAttackTower(*this);
}

void BeamTower::OnUpdate() {
    if (PauseAttack && AttachedPlayerController->IsPlayedHere())
        Leave();  // a stunned tower stops; for a copy of another device's tower, that device decides
    if (attackedTarget)
        Shine();
    else if (isBeamOn)
        End();
}

void BeamTower::Shine() {
    const engine::Vec3 from = Muzzle(), to = attackedTarget->Position() + engine::Vec3(Bullet::Chest);
    if (beam)
        beam->points.assign({from, to});
    for (std::size_t i = 0; i < lineEffects.size(); ++i)
        if (lineEffects[i]) {
            lineEffects[i]->SetActive(true);
            lineEffects[i]->SetPosition(engine::Mix(from, to, static_cast<float>(i) / lineEffects.size()));
            TurnTowards(*lineEffects[i], to, 1);
        }
    if (engine::Distance(from, attackedTarget->Position()) > RadiusAttack || !attackedTarget->CanBeShotAt())
        Leave();
}

void BeamTower::Leave() {
    blink.reset();
    if (attackedTarget)
        attackedTarget->Attackers.RemoveAttackTower(this);
    attackedTarget = {};
}

void BeamTower::End() {
    isBeamOn = false;
    Hide();
    if (spineAnimation)
        spineAnimation->PlaySpineAnimation(SpineAnimNames::AttackEnd, {},
                                           [this] { spineAnimation->PlaySpineAnimation(SpineAnimNames::Idle); });
}

void BeamTower::Hide() {
    if (beam)
        beam->points.clear();
    for (const engine::Ref<engine::Object>& effect : lineEffects)
        if (effect)
            effect->SetActive(false);
    if (blastEffect)
        blastEffect->Stop();
    if (blastOnTarget)
        engine::Destroy(blastOnTarget->Owner());
}

void BeamTower::OnDestroy() {
    ProtectBuild::OnDestroy();
    Leave();
    Hide();
}

engine::Task<> BeamTower::Burn() {
    while (true) {
        co_await engine::Until([this] { return attackedTarget && !IsPaused(); });
        if (AttachedPlayerController->IsPlayedHere())
            attackedTarget->DecrementHp(Attack, true);
        co_await engine::Seconds(AttackTime);
        co_await engine::NextFrame();
    }
}

engine::Task<> BeamTower::Blink() {
    while (true) {
        if (blink)
            blink.reset();
        else if (attackedTarget && attackedTarget->spineAnimation)
            blink.emplace(attackedTarget->spineAnimation->Tint, colorBlink);
        co_await engine::Seconds(secondsBetweenBlinks);
    }
}

}  // namespace game
