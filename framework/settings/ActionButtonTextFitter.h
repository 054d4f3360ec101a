#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Text;
}  // namespace engine

namespace framework {

// Makes a button as wide as its words.
class ActionButtonTextFitter : public engine::Component {
public:
    static constexpr float LayoutCoefficient = 1.33f;  // of the text's width: room on both sides

    void Describe(engine::Archive& archive) override;

    void FitText();

private:
    engine::Ref<engine::Text> text;
};

}  // namespace framework
