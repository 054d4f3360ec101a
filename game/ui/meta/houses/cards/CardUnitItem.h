#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class DeselectAllCardUnitsMsg;
class ModelSpawnMapObject;

// A small picture of a single card. A tap selects the card, and the window around it shows the card's details.
class CardUnitItem : public engine::Component, public engine::ClickHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnEnable() override;
    void OnClick(engine::PointerEvent&) override;

    const ModelSpawnMapObject* Model = nullptr;  // set it before the first frame
    bool IsCanSelect = true;
    bool IsLock() const { return isLock; }
    bool IsSelect() const { return isSelected; }
    void SetSelect(bool isSelect, bool isByUser);
    void UpdateLevelInfo();

private:
    void OnDeselectAll(const DeselectAllCardUnitsMsg& message);

    bool isLock = false, isSelected = false;
    engine::Color selectColorText, colorText, triangleColorUnit, triangleColorTower, triangleColorNorm;
    engine::Ref<engine::Image> icon, triangle;
    engine::Ref<engine::Text> levelText;
    // selectIcon marks a selected tower, selectIconUnit a selected unit
    engine::Ref<engine::Object> bgNorm, selectIcon, selectIconUnit;
};

}  // namespace game
