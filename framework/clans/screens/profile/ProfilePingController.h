/*
 * Declares the ping control for one clan member, which is given its target by UpdateView and then
 * keeps itself current.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

class ProfilePingController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    // Polls, because the remaining time changes without any event to announce it.
    void OnUpdate() override { ShowWhetherCanPing(); }

    // Both arguments are moved into the fields. A null clan is allowed.
    void UpdateView(std::string id, ClanPtr hisClan);

private:
    void ShowWhetherCanPing();
    engine::Task<> PingPlayer();

    std::string playerId;
    ClanPtr clan;
    engine::Ref<engine::Object> pingRoot;
    // Two opposite groups: whenever one is switched on, the other is switched off.
    std::vector<engine::Ref<engine::Object>> pingAvailableObjects, pingUnavailableObjects;
    engine::Ref<engine::Text> timerText;
    engine::Ref<engine::Button> pingButton;
};

}  // namespace framework
