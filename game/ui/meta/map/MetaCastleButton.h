#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/progress/Campaign.h"

namespace engine {
class Button;
class Graphic;
class Image;
class Skeleton;
class SoundClip;
class Text;
struct Sprite;
}  // namespace engine

namespace framework {
class TimerContainer;
}

namespace game {
class PlayParticle;

// The look of one kind of castle on the map.
class MapPointerParam {
public:
    void Describe(engine::Archive& archive);

    MapPointerType Type = MapPointerType::Cleanup;
    std::shared_ptr<const engine::Sprite> Icon;
    std::shared_ptr<const engine::Sprite> WonIcon;  // null if it looks the same after the victory
};

// A castle on the campaign's map. Some of them are only waypoints without a battle: the player passes them as soon as
// he can reach them.
class MetaCastleButton : public engine::Component, public engine::PressHandler {
public:
    enum class State { Locked, Available, Passed };

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnPress(engine::PointerEvent& event) override;

    void Initialize(const MetaCastle& castle, float castlePinEdgeY);
    State StateNow() const;   // the state according to the player's save
    void Show(State state);   // may differ from StateNow() until the map has shown the change
    void Change(State next);  // the same as Show, with an animation
    const game::MetaCastle& MetaCastle() const { return *metaCastle; }

    int IdCastle = 0;
    bool IsNode = false;  // a waypoint
    engine::Event<MetaCastleButton&> onSelect;

    // Each gives the player one of the rewards of a conquered castle, unless he has it already.
    void GetGold();
    void GetCrystal();
    void GetUnit();
    void GetChest();

private:
    void LockNodeMode(bool isLockNode);
    void SetSelectState(bool value);
    void SetLockState(bool value);
    void UpdateChestReward(float castlePinEdgeY);
    bool Collect(Campaign::Prize prize) const;  // False: the player has the prize already, or hasn't won it yet.
    engine::Task<> Invite();

    const game::MetaCastle* metaCastle = nullptr;
    MapPointerParam look;
    std::vector<MapPointerParam> pointerParams;
    std::shared_ptr<const engine::SoundClip> winSound, openSound;
    engine::Ref<engine::Image> icon, levelFace;
    engine::Ref<engine::Text> textLevel;
    engine::Ref<engine::Object> normState, completeState, nodeLockState, nodeOpenState, rewardBlock, lock, ring, pin,
        glow;
    engine::Ref<engine::Object> chestIcon, crystalIcon, cardsIcon;  // only the best of these rewards is shown
    engine::Ref<PlayParticle> sparks;
    engine::Ref<framework::TimerContainer> timer;

    engine::Ref<engine::Button> chestRewardContainer;
    engine::Ref<engine::Object> chestRewardBackground;
    engine::Ref<engine::Skeleton> chestRewardSpine;
};

}  // namespace game
