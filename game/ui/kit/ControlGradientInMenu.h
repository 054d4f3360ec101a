#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class ScrollView;
}

namespace game {

// Beside the shade at the end of a list: it fades as the end comes nearer, and a list that ends in sight has none.
class ControlGradientInMenu : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void SetImageAlpha(float alpha) const;

private:
    void Fade() const;

    engine::Ref<engine::ScrollView> scrollRect;  // none: the shade lies in it
    float startDetect = 1;                       // the share of the way that is left when it begins
};

}  // namespace game
