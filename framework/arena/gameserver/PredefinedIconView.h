#pragma once

#include <memory>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
struct Sprite;
}  // namespace engine

namespace framework {
class Icon;

// Shows a PredefinedIcon in the Image of the same object. For any other icon, or null, it hides the Image.
class PredefinedIconView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    bool useBigIcon = false;

    void SetIcon(const std::shared_ptr<const Icon>& icon);
    std::shared_ptr<const engine::Sprite> GetIcon() const;
    void ClearIcon();
    engine::Color& Color() const;

private:
    engine::Image& Image() const;
};

}  // namespace framework
