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

// An alert across the whole width of the battle screen. It closes at the first touch. If it may also close by itself,
// it is only one line high.
class FullScreenAlert : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

    bool IsDestroying = true;  // true: it closes by itself after a moment. Set it before calling Show
    void Show(const std::string& title, const std::string& text, const std::shared_ptr<const engine::Sprite>& picture);
    engine::Event<> onDestroy;

private:
    void ShowSlim(const std::string& line);

    engine::Ref<engine::Text> titleText, mainText;
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::UiRect> band;
    bool wasShown = false;
};

}  // namespace game
