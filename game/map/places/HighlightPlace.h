#pragma once

#include <memory>
#include <string>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class Image;
class SoundClip;
class Text;
struct Sprite;
}  // namespace engine

namespace game {

// The button over a place where the chosen house can be built.
class HighlightPlace : public engine::Component, public engine::BodyHandler {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const std::shared_ptr<const engine::Sprite>& picture, const std::string& text);
    void OnBodyPress(engine::PointerEvent& event) override;

    engine::Event<> onConfirm;

private:
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> price;
    engine::Asset<engine::SoundClip> tapSound;
};

}  // namespace game
