#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"
#include "foundation/Operation.h"
#include "framework/arena/gameserver/GameServerFeatureConfig.h"
#include "framework/screens/PeopleScreens.h"

namespace framework {
class Icon;

class PlayerCore : public IPlayerCoreState, public engine::Referable, public foundation::OperationOwner {
public:
    GameServerParams Params;
    framework::ProfileConfiguration ProfileConfiguration;

    bool Registered() const override { return registered; }
    engine::Event<> UserRegistered;
    engine::Event<> UserUpdated;
    // True: the player counts as registered from now on. False changes nothing.
    void SynchronizeRegistration(bool registeredInClans);
    // Call this if the server refuses the player's name after the registration: the player is then asked for another
    // name.
    void ForgetRegistration() { registered = false; }

    // icon: null for the default picture.
    foundation::Operation<> RegisterPlayer(std::string nickname, std::shared_ptr<const Icon> icon, std::string country);
    foundation::Operation<> UpdatePlayerRequest(std::string nickname, std::shared_ptr<const Icon> icon,
                                                std::string country, bool isFree);

private:
    friend class GameServerFeature;
    foundation::Operation<> UpdatePlayer(std::string nickname, std::string icon, std::string country);

    bool registered = false;
};

}  // namespace framework
