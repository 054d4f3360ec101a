#pragma once

#include <functional>
#include <memory>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class Image;
class Text;
struct Sprite;
}  // namespace engine

namespace game {

class CardSlotButton : public engine::Component, public engine::ClickHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnClick(engine::PointerEvent&) override { SetSelect(true); }

    bool isTowerSlot = false;
    std::function<bool()> onClick;  // Returns whether the slot may be selected. Empty: it may not.

    void InitParams(std::shared_ptr<const engine::Sprite> cardIcon, int level, int idObject);  // the first level is 0
    void SetSelect(bool isSelect);
    int IdObject() const { return idObject; }  // -1 if the slot is free

private:
    std::shared_ptr<const engine::Sprite> selectSpriteUnit, selectSpriteTower, selectImageSprite;
    engine::Color selectUnitColor, selectTowerColor, selectColorText, triangleColor, colorText;
    engine::Ref<engine::Text> textLevel;
    engine::Ref<engine::Image> icon, triangle, selectImage;
    engine::Ref<engine::Object> plusIcon;
    int idObject = -1;
};

}  // namespace game
