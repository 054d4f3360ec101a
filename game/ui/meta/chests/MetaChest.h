#pragma once

#include <memory>
#include <string>

#include "engine/objects/Component.h"
#include "game/data/chests/ArenaChestCycle.h"

namespace engine {
class Button;
class Image;
struct Sprite;
class Text;
}  // namespace engine

namespace game {

// A free chest of the shop, which fills again after a while.
class MetaChest : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

protected:
    explicit MetaChest(ArenaChestCycle type) : ChestType(type) {}

    virtual std::int64_t TimeOpen() const = 0;  // the time that the chest takes to fill again, in seconds
    virtual void ClickSelect();
    void ShowButton(const std::string& text, bool isGift);

private:
    const ArenaChestCycle ChestType;
    std::shared_ptr<const engine::Sprite> backButtonSprite, backSpriteTickTimer;
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Image> backButton;
    engine::Ref<engine::Text> nameText, timeText, timerText;
    engine::Ref<engine::Object> stateClose, glow;
    engine::Ref<engine::Button> infoButton;
};

}  // namespace game
