#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace framework {

// Beside Rows: those who ask to join the player's clan, also who comes while he looks. New ones stand at the end, and
// whoever was decided about stays: no row moves away under a finger.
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
