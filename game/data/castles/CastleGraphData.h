#pragma once

#include <string>
#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Numbers.h"

namespace game {

class CastleGraphData : public engine::Record {
public:
    class CastleData {
    public:
        void Describe(engine::Archive& archive);

        int idCastle = 0;
        std::vector<int> openCastlesId;  // can be attacked after this castle was conquered
        engine::Vec2 position;           // on the location's map
        bool isShowing = true;
    };

    class LocationData {
    public:
        void Describe(engine::Archive& archive);

        int id = 0;
        std::string nameKey;
        std::string asset;
        std::vector<CastleData> castles;
    };

    void Describe(engine::Archive& archive) override;

    // The castles that open this one; empty for the first castle of the campaign.
    std::vector<int> IdToAvailable(int idCastle) const;

    std::vector<LocationData> LocationDatas;  // in the order in which the player visits them
};

}  // namespace game
