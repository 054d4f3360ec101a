#pragma once

#include "engine/assets/Record.h"
#include "framework/arena/IPVPArenaViewConfiguration.h"

namespace game {

class ArenaViewConfiguration : public engine::Record, public framework::IPVPArenaViewConfiguration {
public:
    void Describe(engine::Archive& archive) override {
        archive("leagues", LeagueViewConfigurations)("seasons", SeasonViewConfigurations)("pointsIcon", PointsIcon)(
            "battleIcon", BattleIcon);
    }
};

}  // namespace game
