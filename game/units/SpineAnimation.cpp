/*
 * Plays clips on one skeleton and passes most calls on to the dependent skeletons first. A base
 * name is completed by the parent map object, looked up in the skeleton's data, and played; the
 * clip's events and its end then come back through OnSpineEvent and OnEndAnimationSpine to the
 * stored callbacks. The rotation methods change the direction that later lookups may use. Init
 * must come first, because without a parent neither playing nor turning does anything to this
 * skeleton.
 */
#include "game/units/SpineAnimation.h"

#include <utility>

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "game/common/SpineAnimNames.h"
#include "game/units/MapObject.h"

namespace game {

namespace {

constexpr float levelGround = 0.2f;  // map units; only a target this much higher or lower turns the unit up or down
constexpr float paused = 0.0001f;
constexpr std::size_t suffix = 2;  // characters at the end of some clips' names, for what the hands hold or do

// Empties the member before the call, so a callback may start another clip and store a new
// callback there without losing it afterwards.
void CallOnce(std::function<void()>& event) {
    if (const std::function<void()> call = std::exchange(event, nullptr))
        call();
}

}  // namespace

// The dependent skeletons must not lead back to this one: calls are passed down without a check
// for circles and would never end.
void SpineAnimation::Describe(engine::Archive& archive) { archive("dependSpines", dependSpines); }

// May be called again: the old connections are removed first, so an event never arrives twice.
void SpineAnimation::Init(MapObject& parentMapObject) {
    ParentMapObject = &parentMapObject;
    skeletonAnimation = Owner()->Get<engine::Skeleton>();
    if (skeletonAnimation) {
        skeletonAnimation->onEvent.Disconnect(this);
        skeletonAnimation->onComplete.Disconnect(this);
        skeletonAnimation->onEvent.Connect(this, &SpineAnimation::OnSpineEvent);
        skeletonAnimation->onComplete.Connect(this, &SpineAnimation::OnEndAnimationSpine);
    }
    for (const auto& spine : dependSpines)
        if (spine)
            spine->Init(parentMapObject);
}

void SpineAnimation::PlaySpineAnimation(std::string_view name, std::function<void()> onEvent,
                                        std::function<void()> onEnd, float timeScale) {
    if (IsLock || !ParentMapObject)
        return;
    // The dependent skeletons get no callbacks; only the events of this skeleton reach the caller.
    for (const auto& spine : dependSpines)
        if (spine)
            spine->PlaySpineAnimation(name, {}, {}, timeScale);

    curPlayNameAnimation = name;
    onPlaySpineAnimation.Raise(curPlayNameAnimation);
    attackEvent = name == SpineAnimNames::Attack ? std::move(onEvent) : nullptr;
    deathEvent = name == SpineAnimNames::Death ? std::move(onEvent) : nullptr;
    endSpineEvent = nullptr;
    const std::string wanted = ParentMapObject->NameWithState(name);
    const engine::Clip* clip = GetAnimationByName(wanted);
    // Without a clip no event will come, so the callbacks are dropped; otherwise IsStriking would
    // stay true. The name has already been stored and announced to the listeners by now.
    if (!clip) {
        attackEvent = deathEvent = nullptr;
        return;
    }
    skeletonAnimation->Play(clip->name, SpineAnimNames::GetLoop(name))->timeScale = timeScale;
    // A clip found under the shortened name plays without onEnd, so callers must not depend on
    // onEnd to go on.
    if (clip->name == wanted)
        endSpineEvent = std::move(onEnd);
}

void SpineAnimation::OnSpineEvent(const engine::Played&, const std::string& event) {
    if (event == "shot")
        CallOnce(attackEvent);
    else if (event == "destroy")
        CallOnce(deathEvent);
}

void SpineAnimation::OnEndAnimationSpine(const engine::Played&) { CallOnce(endSpineEvent); }

std::string SpineAnimation::NameWithState(std::string_view nameAnim) const {
    return std::string(nameAnim) + std::to_string(idSpineState);
}

const engine::Clip* SpineAnimation::GetAnimationByName(std::string_view name) const {
    if (!skeletonAnimation || !skeletonAnimation->data)
        return nullptr;
    const engine::Clip* clip = skeletonAnimation->data->Find(name);
    // If "run_2" is missing, this tries "run". Names of one or two characters aren't shortened, as
    // nothing would be left.
    if (!clip && name.size() > suffix)
        clip = skeletonAnimation->data->Find(name.substr(0, name.size() - suffix));
    return clip;
}

float SpineAnimation::GetAnimationDuration(std::string_view name, int state) const {
    if (name.empty())
        return 0;
    // The parent completes the name if there is one, since its class may override how that is
    // done; otherwise this skeleton's own direction is used.
    const engine::Clip* clip = GetAnimationByName(state >= 0        ? std::string(name) + std::to_string(state)
                                                  : ParentMapObject ? ParentMapObject->NameWithState(name)
                                                                    : NameWithState(name));
    return clip ? clip->length : 0;
}

void SpineAnimation::RotateSpineToDirection(engine::Vec2 position) {
    for (const auto& spine : dependSpines)
        if (spine)
            spine->RotateSpineToDirection(position);
    if (!ParentMapObject)
        return;
    onRotationSpineAnimation.Raise(position);
    const engine::Vec2 from = ParentMapObject->Position();
    if (skeletonAnimation)
        skeletonAnimation->mirrored = position.x <= from.x;
    // With the unit at y = 5, a target at 5.3 gives 2 and one at 4.7 gives 1. At 5.1 the old
    // direction stays, so nearly level targets don't make the unit turn up and down.
    const int state = position.y > from.y + levelGround ? 2 : position.y < from.y - levelGround ? 1 : idSpineState;
    if (state == std::exchange(idSpineState, state))
        return;
    // Only running changes its clip at once. Other clips go on in their old direction, since
    // starting them again would drop their callbacks.
    if (curPlayNameAnimation == SpineAnimNames::Run)
        PlaySpineAnimation(SpineAnimNames::Run);
}

void SpineAnimation::RotateStaticSpineToDirection(engine::Vec2 position) {
    for (const auto& spine : dependSpines)
        if (spine)
            spine->RotateStaticSpineToDirection(position);
    if (!ParentMapObject)
        return;
    onRotationStaticSpineAnimation.Raise(position);
    const engine::Vec2 from = ParentMapObject->Position();
    // A target exactly level with the gun, or straight above or below it, belongs to no corner, so
    // the direction stays.
    if (position.x == from.x || position.y == from.y)
        return;
    // For a gun at (0, 0), a target at (3, -2) gives 1, or 3 if the gun is flipped; (-3, 2) gives
    // 4, or 2 if flipped. No clip starts here; the next one played uses the new direction.
    const bool isRight = (position.x > from.x) != ParentMapObject->IsFlip;
    idSpineState = (isRight ? 1 : 3) + (position.y > from.y ? 1 : 0);
}

void SpineAnimation::DamageSpine() {
    for (const auto& spine : dependSpines)
        if (spine)
            spine->DamageSpine();
    // A second wince during the first would take the shrunken scale for the full size and leave
    // the object too small.
    if (isAnimDamage)
        return;
    onDamageSpine.Raise();
    Start(Wince());
}

engine::Task<> SpineAnimation::Wince() {
    // Restores the scale and clears the flag however the task ends, even if it is destroyed while
    // it waits.
    struct Wincing {
        explicit Wincing(SpineAnimation& spine) : spine(spine), size(spine.Owner()->LocalScale()) {
            spine.isAnimDamage = true;
        }
        ~Wincing() {
            spine.Owner()->SetLocalScale(size);
            spine.isAnimDamage = false;
        }
        SpineAnimation& spine;
        const engine::Vec2 size;
    } wincing(*this);

    constexpr float shrinks = 0.03f, grows = 0.1f, smallest = 0.9f;  // seconds; `smallest`: a share of its size
    const double begin = engine::Clock::Get().Time();
    while (true) {
        co_await engine::NextFrame();
        const auto time = static_cast<float>(engine::Clock::Get().Time() - begin);
        if (time >= shrinks + grows)
            co_return;
        // Falls to 0.9 of the size at 0.03 seconds and is back at full size at 0.13. The share is
        // applied to the stored size, not to the present scale, so the steps don't multiply each
        // other.
        const float share = time < shrinks ? engine::Mix(1, smallest, time / shrinks)
                                           : engine::Mix(smallest, 1, (time - shrinks) / grows);
        Owner()->SetLocalScale(wincing.size * share);
    }
}

void SpineAnimation::PauseTrack(bool isPause) {
    for (const auto& spine : dependSpines)
        if (spine)
            spine->PauseTrack(isPause);
    // Only the track that plays now is slowed; a clip started later runs at the timeScale it is
    // given.
    if (const auto track = skeletonAnimation ? skeletonAnimation->Now() : nullptr)
        track->timeScale = isPause ? paused : 1;
}

void SpineAnimation::SetSkin(std::string_view skin) {
    for (const auto& spine : dependSpines)
        if (spine)
            spine->SetSkin(skin);
    if (skeletonAnimation)
        skeletonAnimation->skin = skin;
}

// Setting Tint and Pace on a dependent skeleton makes it run its own Show, which carries the
// change further down.
void SpineAnimation::Show() {
    onLooks.Raise();
    for (const auto& spine : dependSpines)
        if (spine) {
            spine->Tint = Tint;
            spine->Pace = Pace;
        }
    if (!skeletonAnimation)
        return;
    skeletonAnimation->color = Tint;
    skeletonAnimation->timeScale = Pace;
}

}  // namespace game
