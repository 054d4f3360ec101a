#pragma once

#include "game/ui/battle/BattlePart.h"

namespace engine {
class Text;
}

namespace game {
class LitButton;

// The button "All": selects all fighters, and shows how many are selected. The next press deselects them.
class ButtonSelectAllUnit : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;

    bool IsBlock = false;  // true: taps do nothing

protected:
    void OnBattle() override;

private:
    void Press();
    void Show(int count) const;

    engine::Ref<engine::Text> text, textCount;  // the button's name, and the number that replaces it
};

}  // namespace game
