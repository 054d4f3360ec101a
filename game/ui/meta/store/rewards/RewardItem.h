#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace game {

class RewardItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    bool NewUnit = false;
    std::string Name, Count;  // translated texts
    foundation::Block<> Help;
    void UpdateInfo();  // call it after changing the fields above
    void SetIcon(const std::string& sprite);

    engine::Event<> OnClick;       // not raised while the tile is locked
    void HideButton(bool isHide);  // Hides the button that takes the reward, and shows the name in its place.
    void SetLock(bool isLock);

private:
    void ButtonClick();

    engine::Ref<engine::Button> helpIcon;
    engine::Ref<engine::Object> lockIcon, getBtn, nameBlock, newIcon;
    engine::Ref<engine::Text> countText, nameText;
    engine::Ref<engine::Image> icon;
};

}  // namespace game
