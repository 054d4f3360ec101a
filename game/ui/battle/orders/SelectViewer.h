#pragma once

#include "game/ui/battle/BattlePart.h"

namespace game {
class ItemIcon;
enum class TypeSelectedIcon;

// Shows how many fighters of each kind are selected. A tap on a kind deselects all others.
class SelectViewer : public BattlePart {
public:
    void SelectUnitsByType(TypeSelectedIcon type);

protected:
    void OnBattle() override;

private:
    void UpdateViewer();

    std::vector<ItemIcon*> icons;
    TypeSelectedIcon curSelectType{};
};

}  // namespace game
