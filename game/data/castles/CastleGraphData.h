#pragma once

#include <string>
#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Numbers.h"

namespace game {

// The campaign: which castles lie where, and which ways open with a victory.
class CastleGraphData : public engine::Record {
public:
    class CastleData {
    public:
        void Describe(engine::Archive& archive);

        int idCastle = 0;                // in "castles.json"
        std::vector<int> openCastlesId;  // can be fought for once this one is won
        engine::Vec2 position;           // on the map of its location
        bool isShowing = true;
    };

    class LocationData {
    public:
        void Describe(engine::Archive& archive);

        int id = 0;
        std::string nameKey;
        std::string asset;  // the address of its map
        std::vector<CastleData> castles;
    };

    void Describe(engine::Archive& archive) override;

    std::vector<int> IdToAvailable(int idCastle) const;  // from wherever they are; none: the campaign begins there

    std::vector<LocationData> LocationDatas;  // in the order in which the player steps through them
};

}  // namespace game
