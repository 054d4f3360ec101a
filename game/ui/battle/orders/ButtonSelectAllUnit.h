#pragma once

#include "engine/base/Archive.h"
#include "game/ui/battle/BattlePart.h"

namespace engine {
class Image;
class Text;
struct Sprite;
}  // namespace engine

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
    engine::Ref<engine::Image> icon;
    engine::Asset<engine::Sprite> iconSprite, selected;  // the icon says what the next press does
};

}  // namespace game
