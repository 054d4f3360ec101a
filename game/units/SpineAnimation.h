#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "game/units/Adjustable.h"

namespace engine {
class Clip;
class Played;
class Skeleton;
}  // namespace engine

namespace game {
class MapObject;

// Plays the clips of one map object. Callers give base names, such as "run_"; the direction in which the object faces
// selects the clip. If that clip is missing, the callbacks may never come.
class SpineAnimation : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Init(MapObject& parentMapObject);  // called by the map object; nothing is played before

    // `onEvent` is called at the moment of impact of an attack, or when a dying object breaks apart; other clips never
    // call it. `onEnd` is called when the clip ends for the first time. Each is called once at most, and dropped when
    // another clip starts. In battles, let them capture little, so that no memory is allocated.
    void PlaySpineAnimation(std::string_view name, std::function<void()> onEvent = {}, std::function<void()> onEnd = {},
                            float timeScale = 1);
    const std::string& CurPlayNameAnimation() const { return curPlayNameAnimation; }
    bool IsStriking() const { return attackEvent != nullptr; }
    std::string NameWithState(std::string_view nameAnim) const;

    void RotateSpineToDirection(engine::Vec2 position);        // for units, which face left or right, and up or down
    void RotateStaticSpineToDirection(engine::Vec2 position);  // for guns, which face one of four corners
    void DamageSpine();
    void PauseTrack(bool isPause);
    void SetSkin(std::string_view skin);  // an unknown skin shows "default"

    // In seconds; 0 if the clip is missing. `state` is a direction: 1 (down) or 2 (up) for units, 1 to 4 for guns;
    // negative: the present one.
    float GetAnimationDuration(std::string_view name, int state = -1) const;

    // Raised for each change, so that another device can show the same.
    engine::Event<const std::string&> onPlaySpineAnimation;
    engine::Event<engine::Vec2> onRotationSpineAnimation, onRotationStaticSpineAnimation;
    engine::Event<> onDamageSpine, onLooks;  // onLooks: Tint or Pace has changed

    Adjustable<engine::Color> Tint{engine::Color(), [this] { Show(); }};
    Adjustable<float> Pace{1, [this] { Show(); }};

    engine::Skeleton* SkeletonAnim() const { return skeletonAnimation.Get(); }
    engine::Ref<MapObject> ParentMapObject;
    bool IsLock = false;  // true: it starts no other clip

private:
    void Show();  // applies Tint and Pace
    void OnSpineEvent(const engine::Played& played, const std::string& event);
    void OnEndAnimationSpine(const engine::Played& played);
    engine::Task<> Wince();
    // Returns the clip of this name, or else the clip of the name without its last two characters; null if both are
    // missing.
    const engine::Clip* GetAnimationByName(std::string_view name) const;

    std::vector<engine::Ref<SpineAnimation>> dependSpines;  // other skeletons that play the same clips
    engine::Ref<engine::Skeleton> skeletonAnimation;
    std::string curPlayNameAnimation;
    std::function<void()> attackEvent, deathEvent, endSpineEvent;
    int idSpineState = 1;  // the direction in which it faces. Units: 1 down, 2 up. Guns: 1 to 4, one for each corner
    bool isAnimDamage = false;
};

}  // namespace game
