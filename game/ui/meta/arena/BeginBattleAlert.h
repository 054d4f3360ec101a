/*
 * An alert that shows a player and a time and asks for a yes or no.
 */
#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {
class PlayerData;
class PlayerInfo;

class BeginBattleAlert : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void UpdateInfo(const PlayerData& playerData);
    void UpdateTimerText(int seconds);
    // Raised by the button clicks that OnStart connects, so subscribers hear nothing before the
    // component has started.
    engine::Event<> onAccept, onDecline;

private:
    engine::Ref<PlayerInfo> playerInfo;
    engine::Ref<engine::Text> timerText;
    engine::Ref<engine::Button> accept, decline;
};

}  // namespace game
