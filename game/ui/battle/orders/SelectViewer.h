#pragma once

#include "game/ui/battle/BattlePart.h"

namespace game {
class ItemIcon;
enum class TypeSelectedIcon;

// How many fighters of each kind are selected. A tap on a kind leaves only those.
class SelectViewer : public BattlePart {
public:
    void SelectUnitsByType(TypeSelectedIcon type);

protected:
    void OnBattle() override;

private:
    void UpdateViewer();

    std::vector<ItemIcon*> icons;  // its own children
    TypeSelectedIcon curSelectType{};
};

}  // namespace game
