#pragma once

#include "engine/objects/Component.h"

namespace game {

// The towers' house among the castle's houses. It can be opened after the tutorial; until then, a tap says so. Once it
// is open, the town hall mentions towers, too.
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
