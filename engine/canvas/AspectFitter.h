#pragma once

#include <tuple>

#include "engine/canvas/UiPart.h"

namespace engine {

// Keeps the element's width and height in proportion.
class AspectFitter : public UiPart {
public:
    enum class Mode { WidthRules, HeightRules, Inside, Cover };  // the last two: of the parent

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
