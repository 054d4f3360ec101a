#pragma once

#include "engine/objects/Component.h"

namespace game {

// The house of the towers among those of the castle. Once a player has seen it, the town hall tells of towers, too.
class TowersHouse : public engine::Component {
public:
    static constexpr const char* isShown = "is_show_towers";

    void OnStart() override;
};

}  // namespace game
