#pragma once

#include "engine/objects/Component.h"

namespace game {

// Tells the player about the towers' house, once, when the tutorial is over. From then on, the town hall lists towers,
// too.
class TowersHouse : public engine::Component {
public:
    static constexpr const char* isShown = "is_show_towers";

    void OnStart() override;
    void OnDestroy() override { AllowOtherAlerts(); }

private:
    void OpenOnce();
    engine::Task<> TellOfTowers();
    void AllowOtherAlerts();
};

}  // namespace game
