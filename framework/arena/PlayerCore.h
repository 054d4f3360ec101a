#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"
#include "foundation/Block.h"
#include "framework/screens/PeopleScreens.h"

namespace framework {

// Whether the player has a public profile, and the way to one.
class PlayerCore : public IPlayerStatus, public engine::Referable {
public:
    bool Registered() const override { return registered; }
    engine::Event<> UserRegistered;

    void RegisterPlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                        foundation::Block<> onSuccess, foundation::FailBlock onFail);

private:
    friend class GameServerFeature;
    bool registered = false;
};

}  // namespace framework
