#pragma once

#include <tuple>

#include "engine/canvas/UiPart.h"

namespace engine {

class AspectFitter : public UiPart {
public:
    // WidthRules: the height follows from the width. Inside and Cover: the element gets the largest size that fits into
    // its parent, or the smallest that covers it.
    enum class Mode { WidthRules, HeightRules, Inside, Cover };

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
