#pragma once

#include "game/ui/battle/BattlePart.h"

namespace engine {
class Text;
}

namespace game {
class LitButton;

// The button "All": selects all fighters, or deselects the units if some are selected. It shows how many are
// selected.
class ButtonSelectAllUnit : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;

    bool IsBlock = false;

protected:
    void OnBattle() override;

private:
    void Press();
    void Show(int count) const;

    engine::Ref<engine::Text> text, textCount;
};

}  // namespace game
