#pragma once

#include <tuple>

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

    void Apply(UiRect& rect, int axis) const;

private:
    std::tuple<Fit, Fit> seen;
};

}  // namespace engine
