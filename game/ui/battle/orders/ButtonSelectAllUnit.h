#pragma once

#include "game/ui/battle/BattlePart.h"

namespace engine {
class Text;
}

namespace game {
class LitButton;

// Selects all fighters, and tells how many are selected; then nobody any more.
class ButtonSelectAllUnit : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;

    bool IsBlock = false;  // taps do nothing

protected:
    void OnBattle() override;

private:
    void Press();
    void Show(int count) const;

    engine::Ref<engine::Text> text, textCount;  // its name gives way to the number
};

}  // namespace game
