#pragma once

#include "engine/objects/Component.h"
#include "foundation/GameResource.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {

// A resource that the player may ask his clan for: the amount that he has, and the amount that he would have with the
// gift.
class GameResourceItem : public engine::Component {
public:
    struct Entry {
        foundation::GameResource resource;
        double currentAmount = 0, requestAmount = 0;
    };

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show(const Entry& entry);

private:
    engine::Ref<engine::Text> nameText, currentAmountText, resultAmountText;
    engine::Ref<engine::Image> resourceImage;
    engine::Ref<engine::Button> askButton;
};

}  // namespace framework
