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

// The small picture of a card that stands alone. A tap chooses it, and the open house tells of it; one of its kind is
// chosen at a time.
class CardUnitItem : public engine::Component, public engine::ClickHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnEnable() override;
    void OnClick(engine::PointerEvent&) override;

    const ModelSpawnMapObject* Model = nullptr;  // set before its first frame
    bool IsCanSelect = true;                     // by a tap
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
    engine::Ref<engine::Object> bgNorm, selectIcon, selectIconUnit;  // chosen: of a tower, and of a unit
};

}  // namespace game
