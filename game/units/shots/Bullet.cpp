#include "game/units/shots/Bullet.h"

#include <utility>

#include "engine/core/Clock.h"
#include "engine/objects/Pick.h"
#include "engine/sound/SoundClip.h"
#include "game/common/PlayParticle.h"
#include "game/map/MapController.h"
#include "game/units/moves/Heading.h"

namespace game {

namespace {

constexpr float longestFlight = 4, blastTime = 0.8f;  // seconds that a shot flies at most, and that it takes to burst
// Distances in map units. This near to the top of its arc, a shot turns to its target; this near to the target, it
// hits.
constexpr float turnsFrom = 1, hitsFrom = 0.5f;

}  // namespace

void Bullet::Describe(engine::Archive& archive) {
    MovableUnit::Describe(archive);
    archive("blastEffect", blastEffect)("shotEffect", shotEffect)("normSkin", normSkin)("enemySkin", enemySkin)(
        "iconBullet", iconBullet)("destroyBulletClip", destroyBulletClip);
}

void Bullet::Shoot(const Hit& shot, std::optional<engine::Vec2> over) {
    hit = shot;
    isRising = over.has_value();
    secondsLeft = longestFlight;
    isNotDestroy = true;
    IsDestroyWhenTargetDestroy = true;
    if (over)
        MoveToTarget({.target = engine::Vec3(*over), .minDistance = turnsFrom});
    else
        FlyOn();
    if (isRotate)
        TurnTowards(*Owner(), TargetMove().Position(), 1);
    ShowSkin();
    if (blastEffect)
        blastEffect->Stop();  // it may still show the end of the last flight
    if (shotEffect)
        shotEffect->Play();
}

void Bullet::FlyOn() { MoveToTarget({.target = {hit.target.Get(), Chest}, .minDistance = hitsFrom}); }

void Bullet::ShowSkin() {
    if (iconBullet)
        iconBullet->SetActive(true);
    if (!normSkin || !enemySkin)
        return;
    normSkin->SetActive(IsLocal());
    enemySkin->SetActive(!IsLocal());
}

void Bullet::OnUpdate() {
    MovableUnit::OnUpdate();
    if (!pool || IsPaused())
        return;
    secondsLeft -= engine::Clock::Get().Delta();
    if (secondsLeft <= 0)
        Map->Bullets.Return(*this);
}

// The battle can end while the bullet flies. A scene's memory is freed only if no Keep points into it, so `hit` must
// let go of the attacker.
void Bullet::OnDestroy() {
    MovableUnit::OnDestroy();
    hit = {};
}

void Bullet::MovedIsEnding() {
    if (std::exchange(isRising, false) && hit.target) {
        FlyOn();
        return;
    }
    hit.Land();
    DestroyMapObject();
}

void Bullet::DestroyMapObject() {
    PlayOwnSound(destroyBulletClip);
    if (!blastEffect) {
        Map->Bullets.Return(*this);
        return;
    }
    if (blastEffect->IsPlaying())
        return;
    Halt();
    if (iconBullet)
        iconBullet->SetActive(false);
    blastEffect->Play();
    secondsLeft = blastTime;
}

}  // namespace game
