#pragma once

#include <vector>

#include "game/ui/battle/BattlePart.h"

namespace game {
class ToSpawnButton;

enum class ToSpawnPosition { ToHere, ToCastle, ToSquad };

// Buttons that choose where new fighters go first: to a flag that appears in the middle of the view, just out of the
// castle, or to the selected units.
class ToSpawnPanel : public BattlePart {
public:
    ToSpawnPosition CurrentSpawnPosition() const { return currentSpawnPosition; }
    void Show(bool isShown);
    // New fighters go to this position from now on. Any position but the flag also deselects the chosen card.
    void Select(ToSpawnPosition position);

protected:
    void OnBattle() override;

private:
    void SetToHerePos(bool isHere);
    void ShowSquad(bool isShown);
    void Choose(ToSpawnPosition position);  // like Select, but never deselects the card

    std::vector<ToSpawnButton*> buttons;  // the second one is chosen when the battle begins
    ToSpawnPosition currentSpawnPosition = ToSpawnPosition::ToHere;
    bool isFlagShown = false;
};

}  // namespace game
