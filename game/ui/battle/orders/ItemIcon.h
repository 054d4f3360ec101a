#pragma once

#include "engine/base/Archive.h"
#include "game/data/units/InfoUnit.h"
#include "game/ui/battle/LitButton.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

// One kind of the selected fighters: how many they are.
class ItemIcon : public LitButton {
public:
    void Describe(engine::Archive& archive) override;

    TypeSelectedIcon TypeSelected = TypeSelectedIcon::None;
    void Show(int count, bool isChosen);  // nobody: it hides

private:
    engine::Ref<engine::Text> countText;
    engine::Ref<engine::Image> icon;
    engine::Asset<engine::Sprite> selectIcon, normIcon;  // while its kind is the chosen one, and else
};

}  // namespace game
