#pragma once

#include <memory>
#include <string>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
class UiRect;
struct Sprite;
}  // namespace engine

namespace game {

// News across the whole battle. It goes by itself, or at the first touch.
class FullScreenAlert : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

    void Show(const std::string& title, const std::string& text, const std::shared_ptr<const engine::Sprite>& picture);
    bool IsDestroying = true;  // false: it stays until it is touched
    engine::Event<> onDestroy;

private:
    void MakeSlim();

    engine::Ref<engine::Text> titleText, mainText;
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::UiRect> band;
    bool wasShown = false;
};

}  // namespace game
