#pragma once

#include <memory>
#include <string>

#include "framework/core/features/FeatureConfig.h"

namespace framework {
class CountriesContainer;
class PredefinedIconsContainer;

struct GameServerParams {
    void Describe(engine::Archive& archive) {
        archive("server", Server)("rooms", Rooms)("update_player_cost", UpdatePlayerCost);
        archive("purchase_confirmation_enabled", PurchaseConfirmationEnabled);
    }

    std::string Server;           // the server's address; empty: the services in use
    std::string Rooms;            // HOST:PORT of the match rooms; empty: those of the services in use
    double UpdatePlayerCost = 0;  // what a player pays to change his name, picture or country, in crystals
    bool PurchaseConfirmationEnabled = false;
};

struct ProfileConfiguration {
    void Describe(engine::Archive& archive);

    std::shared_ptr<const PredefinedIconsContainer> profileIcons;
    std::shared_ptr<const CountriesContainer> countries;
};

class GameServerFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string paramsFileName = "game_server_defaults.json";
    ProfileConfiguration profileConfiguration;
};

}  // namespace framework
