#pragma once

#include "engine/base/Archive.h"
#include "game/data/units/InfoUnit.h"
#include "game/ui/battle/LitButton.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class ItemIcon : public LitButton {
public:
    void Describe(engine::Archive& archive) override;

    TypeSelectedIcon TypeSelected = TypeSelectedIcon::None;
    void Show(int count, bool isChosen);

private:
    engine::Ref<engine::Text> countText;
    engine::Ref<engine::Image> icon;
    engine::Asset<engine::Sprite> selectIcon, normIcon;
};

}  // namespace game
