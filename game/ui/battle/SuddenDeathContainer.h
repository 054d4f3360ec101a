#pragma once

#include <memory>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class SoundClip;
class UiRect;
}  // namespace engine

namespace game {
class IGameMessage;
class PlayParticle;

// Announces the sudden death: when the map has no gold left to dig, all castles lose hit points every second.
class SuddenDeathContainer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void PlaySuddenDeath(const IGameMessage& message);

private:
    engine::Ref<engine::Object> announcement, textSuddenDeath;
    engine::Ref<PlayParticle> suddenDeathStart, suddenDeathIdle;
    engine::Ref<engine::UiRect> targetsContainer;  // the list of goals, which moves down to make room
    std::shared_ptr<const engine::SoundClip> music;
};

}  // namespace game
