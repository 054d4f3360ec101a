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

// How the map shows one kind of castle.
class MapPointerParam {
public:
    void Describe(engine::Archive& archive);

    MapPointerType Type = MapPointerType::Cleanup;
    std::shared_ptr<const engine::Sprite> Icon;
    std::shared_ptr<const engine::Sprite> WonIcon;  // none: it looks as before
};

// A castle on the campaign's map. A waypoint among them has no battle: whoever can reach it has passed it.
class MetaCastleButton : public engine::Component, public engine::PressHandler {
public:
    enum class State { Locked, Available, Passed };

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnPress(engine::PointerEvent& event) override;

    void Initialize(const MetaCastle& castle, float castlePinEdgeY);
    State StateNow() const;   // by the player's save
    void Show(State state);   // also another one, until the map has told what has changed
    void Change(State next);  // the same, as a feast
    const game::MetaCastle& MetaCastle() const { return *metaCastle; }

    int IdCastle = 0;
    bool IsNode = false;  // a waypoint
    engine::Event<MetaCastleButton&> onSelect;

    // What it brings, for controls on it; once each.
    void GetGold();
    void GetCrystal();
    void GetUnit();
    void GetChest();

private:
    void LockNodeMode(bool isLockNode);
    void SetSelectState(bool value);
    void SetLockState(bool value);
    void UpdateChestReward(float castlePinEdgeY);
    bool Collect(Campaign::Prize prize) const;  // false: he has it, or has not won it yet
    engine::Task<> Invite();

    const game::MetaCastle* metaCastle = nullptr;
    MapPointerParam look;
    std::vector<MapPointerParam> pointerParams;
    std::shared_ptr<const engine::SoundClip> winSound, openSound;
    engine::Ref<engine::Image> icon, levelFace;
    engine::Ref<engine::Text> textLevel;
    engine::Ref<engine::Object> normState, completeState, nodeLockState, nodeOpenState, rewardBlock, lock, ring, pin,
        glow;
    engine::Ref<engine::Object> chestIcon, crystalIcon, cardsIcon;  // the best of what it brings beside gold
    engine::Ref<PlayParticle> sparks;
    engine::Ref<framework::TimerContainer> timer;

    engine::Ref<engine::Button> chestRewardContainer;
    engine::Ref<engine::Object> chestRewardBackground;
    engine::Ref<engine::Skeleton> chestRewardSpine;
};

}  // namespace game
