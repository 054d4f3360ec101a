#pragma once

#include <memory>
#include <tuple>

#include "engine/canvas/Graphic.h"

namespace engine {

struct Sprite;

class Image : public Graphic {
public:
    enum class Kind { Simple, Sliced, Filled };
    enum class Fill { Horizontal, Vertical, Radial };

    void Describe(Archive& archive) override;

    std::shared_ptr<const Sprite> sprite;  // null: a plain area
    Kind kind = Kind::Simple;
    Fill fill = Fill::Horizontal;
    bool fromEnd = false;  // Filled: starts from the right or the top, or turns counter-clockwise
    float fillAmount = 1;  // Filled: the visible share, from 0 to 1
    bool preserveAspect = false;

    void SetNativeSize();

    Extent Natural(int axis) const override;
    void Build(std::vector<Mesh>& out) const override;
    Change Look() override;

private:
    Box AreaOfWholeSprite() const;

    const Sprite& SharpFor(const Box& area) const;

    mutable std::shared_ptr<const Sprite> large;  // `sprite`, drawn in a larger size if this image is stretched
    mutable bool isLargeLoading = false;
    std::shared_ptr<const Sprite> seenSprite;
    std::tuple<Kind, Fill, bool, float, bool> seen;
};

}  // namespace engine
