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

// One reward on a tile: what it is, and how much of it.
class RewardItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    bool NewUnit = false;     // the player did not have it before
    std::string Name, Count;  // finished texts
    foundation::Block<> Help;
    void UpdateInfo();                        // after a change of these
    void SetIcon(const std::string& sprite);  // its address

    engine::Event<> OnClick;       // not while it is locked
    void HideButton(bool isHide);  // the button that takes it; in its place stands the name
    void SetLock(bool isLock);

private:
    void ButtonClick();

    engine::Ref<engine::Button> helpIcon;
    engine::Ref<engine::Object> lockIcon, getBtn, nameBlock, newIcon;
    engine::Ref<engine::Text> countText, nameText;
    engine::Ref<engine::Image> icon;
};

}  // namespace game
