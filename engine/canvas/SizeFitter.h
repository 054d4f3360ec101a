#pragma once

#include <tuple>

#include "engine/base/Numbers.h"
#include "engine/canvas/UiPart.h"

namespace engine {

// The element takes its own least or preferred size.
class SizeFitter : public UiPart {
public:
    enum class Fit { None, Min, Preferred };

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;
    bool AsksForLayout() override;

    Fit width = Fit::None, height = Fit::None;
    bool fillsParent =
        false;  // never smaller than what is around it: a short list can stand in the middle of its window

    void Apply(UiRect& rect, int axis) const;

private:
    Vec2 Around() const;

    std::tuple<Fit, Fit, Vec2> seen;
};

}  // namespace engine
