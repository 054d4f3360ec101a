#pragma once

#include <tuple>

#include "engine/canvas/UiPart.h"

namespace engine {

// Keeps the ratio of the element's width to its height.
class AspectFitter : public UiPart {
public:
    enum class Mode { WidthRules, HeightRules, Inside, Cover };  // the last two refer to the parent's rectangle

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;
    bool AsksForLayout() override;

    Mode mode = Mode::Inside;
    float ratio = 1;  // width / height

    void Apply(UiRect& rect) const;

private:
    std::tuple<Mode, float> seen;
};

}  // namespace engine
