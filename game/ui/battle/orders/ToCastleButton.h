#pragma once

#include "engine/base/Archive.h"
#include "game/ui/battle/BattlePart.h"

namespace game {

// Sends the unit in the player's hand out of his castle when that is far from what he sees.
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
