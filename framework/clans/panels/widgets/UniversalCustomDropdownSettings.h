#pragma once

#include <memory>
#include <string>

#include "engine/base/Ease.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "framework/uikit/BackKey.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace framework {
class CustomDropdownItem;

class UniversalCustomDropdownSettings : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    engine::Ref<engine::Button> dropdownButton, blockerButton;

    CustomDropdownItem& AddItem(int id, const std::string& text, bool radioButton);
    void AddDivider();

    void ShowDropDown();
    void CloseDropDown();

private:
    void Fade(bool in);

    engine::Ref<CustomDropdownItem> dropdownItem;  // the template of a line; both it and the divider stay inactive
    engine::Ref<engine::Object> containerRoot, container, divider;
    engine::Ref<engine::Image> icon;
    engine::Color openedStateColor{1, 1, 1, 1}, closedStateColor{1, 1, 1, 1};
    float animationTime = 0.2f;
    engine::Ease::Kind easeType = engine::Ease::OutQuad;

    std::unique_ptr<BackKey> backKey;  // set while the list is open
    bool animationInProcess = false;
};

}  // namespace framework
