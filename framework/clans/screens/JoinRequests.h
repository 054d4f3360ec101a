#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace framework {

// Put it beside Rows: lists the players who ask to join the player's clan. New ones are added at the end, and decided
// ones stay, so that no row moves under the player's finger.
class JoinRequests : public engine::Component {
public:
    void OnCreate() override;
    void OnEnable() override { Show(); }

private:
    void Show();

    std::string clanId;
    std::vector<ClanUserPtr> users;
};

}  // namespace framework
