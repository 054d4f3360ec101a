#pragma once

#include <memory>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
struct Sprite;
}  // namespace engine

namespace framework {

// Belongs on the same object as its Button.
class FlagController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Event<int> OnClick;

    void SetData(int index);  // also removes all listeners of OnClick
    void SetSprite(std::shared_ptr<const engine::Sprite> sprite);
    float Opacity() const;
    void SetOpacity(float opacity);

private:
    engine::Ref<engine::Image> image;
    int countryIndex = 0;
};

}  // namespace framework
