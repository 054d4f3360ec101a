#pragma once

#include <tuple>

#include "engine/base/Numbers.h"
#include "engine/canvas/UiPart.h"

namespace engine {

class SizeFitter : public UiPart {
public:
    enum class Fit { None, Min, Preferred };

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;
    bool AsksForLayout() override;

    Fit width = Fit::None, height = Fit::None;
    // True: a fitted width or height is never less than the parent's, so that a short list can be centred in its
    // window.
    bool fillsParent = false;

    void Apply(UiRect& rect, int axis) const;

private:
    Vec2 Around() const;

    std::tuple<Fit, Fit, Vec2> seen;
};

}  // namespace engine
