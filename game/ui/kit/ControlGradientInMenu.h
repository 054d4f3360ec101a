#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class ScrollView;
}

namespace game {

// Put it beside an Image at the lower edge of a list: a shade that shows that the list goes on. It fades near the
// list's end, and is hidden if the whole list is visible.
class ControlGradientInMenu : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void SetImageAlpha(float alpha) const;

private:
    void Fade() const;

    engine::Ref<engine::ScrollView> scrollRect;  // null: the list that contains this object
    float startDetect = 1;                       // the shade begins to fade when this share of the list is left
};

}  // namespace game
