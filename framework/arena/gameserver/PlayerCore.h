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

// Whether the player has a public profile, and the way to one.
class PlayerCore : public IPlayerCoreState, public engine::Referable, public foundation::OperationOwner {
public:
    GameServerParams Params;
    framework::ProfileConfiguration ProfileConfiguration;

    bool Registered() const override { return registered; }
    engine::Event<> UserRegistered;
    engine::Event<> UserUpdated;                           // he has another name, face or country
    void SynchronizeRegistration(bool registeredInClans);  // whoever is known to one side is known to both
    void ForgetRegistration() { registered = false; }      // his name was refused after all: he is asked again

    // Without an icon it is the first one.
    foundation::Operation<> RegisterPlayer(std::string nickname, std::shared_ptr<const Icon> icon, std::string country);
    foundation::Operation<> UpdatePlayerRequest(std::string nickname, std::shared_ptr<const Icon> icon,
                                                std::string country, bool isFree);

private:
    friend class GameServerFeature;
    foundation::Operation<> UpdatePlayer(std::string nickname, std::string icon, std::string country);

    bool registered = false;
};

}  // namespace framework
