#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
struct Sprite;
}  // namespace engine

namespace game {

// A button that leads to battles against other players. A PvPButtonsController above it tells it when they are
// possible.
class PvPButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Initialize(engine::Asset<engine::Sprite> defaultSprite, engine::Asset<engine::Sprite> disableSprite);

    virtual void OnClick() = 0;
    virtual void UpdateState(bool inLobby) = 0;

protected:
    void SetButtonDefaultState();
    void SetButtonDisabledState();

    engine::Ref<engine::Text> buttonText;

private:
    void Look(const engine::Asset<engine::Sprite>& sprite, const engine::Color& text, bool blinks);

    engine::Asset<engine::Sprite> defaultSprite, disableSprite;
};

}  // namespace game
