#pragma once

#include "engine/base/Archive.h"
#include "game/ui/battle/BattlePart.h"

namespace game {

// Buys the chosen unit, which then waits beside the player's castle. The button is shown while a unit is chosen and the
// castle is far from the view.
class ToCastleButton : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;

protected:
    void OnBattle() override;

private:
    engine::Task<> CheckDistanceToCastle();
    bool IsShow() const;

    engine::Ref<engine::Object> button;
};

}  // namespace game
