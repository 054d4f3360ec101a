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
    // What he did not want after all. Nobody needs to tell him of a failure.
    static constexpr std::int64_t Declined = -200, LeftStore = -199;

    GameServerParams Params;
    framework::ProfileConfiguration ProfileConfiguration;

    bool Registered() const override { return registered; }
    engine::Event<> UserRegistered;
    engine::Event<> UserUpdated;                           // he has another name, face or country
    void SynchronizeRegistration(bool registeredInClans);  // whoever is known to one side is known to both

    // Without an icon it is the first one.
    foundation::Operation<> RegisterPlayer(std::string nickname, std::shared_ptr<const Icon> icon, std::string country);
    foundation::Operation<> UpdatePlayerRequest(std::string nickname, std::shared_ptr<const Icon> icon,
                                                std::string country, bool isFree);
    // Asks the player, then sees that he has so many; spends nothing.
    foundation::Operation<> PrepareHardCurrencySpending(double currency, bool preferConfirmation);

private:
    friend class GameServerFeature;
    foundation::Operation<> UpdatePlayer(std::string nickname, std::string icon, std::string country);

    bool registered = false;
};

}  // namespace framework
