#pragma once

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
struct Sprite;
class Text;
}  // namespace engine

namespace game {

// Put it beside a Button that gives something for watching an ad. While no ad is available, the button looks disabled,
// and a press says that there is none yet.
class AdsLoadButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    engine::Event<> OnClick;  // raised by a press while an ad is available; for subscribers, by every press

private:
    void Press();

    std::shared_ptr<const engine::Sprite> adsIcon, loadIcon;
    engine::Color enable, load{1, 1, 1, 0.6f};  // colors of the text with and without an available ad
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> text;
};

}  // namespace game
