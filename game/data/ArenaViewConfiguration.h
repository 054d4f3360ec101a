#pragma once

#include "engine/assets/Record.h"
#include "framework/arena/IPVPArenaViewConfiguration.h"

namespace game {

// content/records/ArenaView.json: what the arena's leagues and seasons look like.
class ArenaViewConfiguration : public engine::Record, public framework::IPVPArenaViewConfiguration {
public:
    void Describe(engine::Archive& archive) override {
        archive("leagues", LeagueViewConfigurations)("seasons", SeasonViewConfigurations)("pointsIcon", PointsIcon)(
            "battleIcon", BattleIcon);
    }
};

}  // namespace game
