#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class Text;
}

namespace game {

class UpgradeTabButton : public engine::Component, public engine::ClickHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnClick(engine::PointerEvent&) override { onClick.Raise(); }

    int Number = 0;
    engine::Event<> onClick;
    void SetSelect(bool isSelect);

private:
    engine::Ref<engine::Text> textNumber;
    engine::Ref<engine::Object> selected;
};

}  // namespace game
