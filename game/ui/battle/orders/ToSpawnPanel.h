#pragma once

#include <vector>

#include "game/ui/battle/BattlePart.h"

namespace game {
class ToSpawnButton;

enum class ToSpawnPosition { ToHere, ToCastle, ToSquad };

// Where new units go first: to a flag in the middle of the view, out of the castle, or to those who are selected.
class ToSpawnPanel : public BattlePart {
public:
    ToSpawnPosition CurrentSpawnPosition() const { return currentSpawnPosition; }
    void Show(bool isShown);  // and the flag with it
    void Select(ToSpawnPosition position);

protected:
    void OnBattle() override;

private:
    void SetToHerePos(bool isHere);
    void ShowSquad(bool isShown);
    void Choose(ToSpawnPosition position);  // and he keeps the card in his hand

    std::vector<ToSpawnButton*> buttons;  // its own children; the second one is the usual choice
    ToSpawnPosition currentSpawnPosition = ToSpawnPosition::ToHere;
    bool isFlagShown = false;  // by this panel
};

}  // namespace game
