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

// Plays the clips of one map object by their base names, such as "run_", in the way it faces.
// What a missing clip should do is left out, and that is no error.
class SpineAnimation : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Init(MapObject& parentMapObject);  // by the map object, when it starts; nothing is played before

    // onEvent: at the clip's "shot" or "destroy". onEnd: at the end of its round. Both are called once, and dropped
    // when another clip takes its place. In battles let them capture `this` alone, which takes no memory.
    void PlaySpineAnimation(std::string_view name, std::function<void()> onEvent = {}, std::function<void()> onEnd = {},
                            float timeScale = 1);
    const std::string& CurPlayNameAnimation() const { return curPlayNameAnimation; }
    bool IsStriking() const { return attackEvent != nullptr; }  // an arm is raised, and the blow has yet to come
    std::string NameWithState(std::string_view nameAnim) const;

    void RotateSpineToDirection(engine::Vec2 position);        // units look left or right, down or up
    void RotateStaticSpineToDirection(engine::Vec2 position);  // guns turn to one of four corners
    void DamageSpine();                                        // winces
    void PauseTrack(bool isPause);
    void SetSkin(std::string_view skin);  // an unknown one reads as "default"

    // Seconds; 0 for a clip that it has not got. state: the way it faces; below 0: as now.
    float GetAnimationDuration(std::string_view name, int state = -1) const;

    // For a copy on another device.
    engine::Event<const std::string&> onPlaySpineAnimation;  // its base name
    engine::Event<engine::Vec2> onRotationSpineAnimation, onRotationStaticSpineAnimation;
    engine::Event<> onDamageSpine, onLooks;  // onLooks: another tint or pace

    Adjustable<engine::Color> Tint{engine::Color(), [this] { Show(); }};
    Adjustable<float> Pace{1, [this] { Show(); }};  // of all clips

    engine::Skeleton* SkeletonAnim() const { return skeletonAnimation.Get(); }
    engine::Ref<MapObject> ParentMapObject;
    bool IsLock = false;  // keeps its last pose

private:
    void Show();  // its tint and pace
    void OnSpineEvent(const engine::Played& played, const std::string& event);
    void OnEndAnimationSpine(const engine::Played& played);
    engine::Task<> Wince();
    const engine::Clip* GetAnimationByName(std::string_view name) const;  // or the one without the last two characters

    std::vector<engine::Ref<SpineAnimation>> dependSpines;  // do the same
    engine::Ref<engine::Skeleton> skeletonAnimation;
    std::string curPlayNameAnimation;
    std::function<void()> attackEvent, deathEvent, endSpineEvent;
    int idSpineState = 1;  // the way it faces. Units: 1 down, 2 up. Guns: 1 to 4
    bool isAnimDamage = false;
};

}  // namespace game
