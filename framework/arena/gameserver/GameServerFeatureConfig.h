#pragma once

#include <memory>
#include <string>

#include "framework/core/features/FeatureConfig.h"

namespace framework {
class CountriesContainer;
class PredefinedIconsContainer;

// game_server_defaults.json: what a server may change.
struct GameServerParams {
    void Describe(engine::Archive& archive) {
        archive("server", Server)("rooms", Rooms)("update_player_cost", UpdatePlayerCost);
        archive("purchase_confirmation_enabled", PurchaseConfirmationEnabled);
    }

    std::string Server;                        // its address; empty: the local one answers
    std::string Rooms;                         // HOST:PORT, where duels meet; empty: with the local services
    double UpdatePlayerCost = 0;               // crystals for another name, face or country
    bool PurchaseConfirmationEnabled = false;  // the player is asked before
};

// The faces and countries among which players choose theirs.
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
