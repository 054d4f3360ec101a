#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Text;
}  // namespace engine

namespace framework {

class ActionButtonTextFitter : public engine::Component {
public:
    // A button's width as a multiple of its text's width, to leave room on both sides.
    static constexpr float LayoutCoefficient = 1.33f;

    void Describe(engine::Archive& archive) override;

    void FitText();

private:
    engine::Ref<engine::Text> text;
};

}  // namespace framework
