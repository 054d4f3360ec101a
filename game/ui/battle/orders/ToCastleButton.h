#pragma once

#include "engine/base/Archive.h"
#include "game/ui/battle/BattlePart.h"

namespace game {

// The button that places the chosen unit at the player's castle. It is shown while a unit is chosen and the castle is
// far from the view.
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
