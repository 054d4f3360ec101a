#pragma once

#include <memory>
#include <tuple>

#include "engine/canvas/Graphic.h"

namespace engine {

struct Sprite;

// A sprite stretched over the rectangle, or a plain area.
class Image : public Graphic {
public:
    enum class Kind { Simple, Sliced, Filled };
    enum class Fill { Horizontal, Vertical, Radial };

    void Describe(Archive& archive) override;

    std::shared_ptr<const Sprite> sprite;  // none: a plain area
    Kind kind = Kind::Simple;
    Fill fill = Fill::Horizontal;
    bool fromEnd = false;  // from the right, the top; counter-clockwise
    float fillAmount = 1;  // Filled: 0 to 1
    bool preserveAspect = false;

    void SetNativeSize();  // nothing without a sprite

    Extent Natural(int axis) const override;
    void Build(std::vector<Mesh>& out) const override;
    Change Look() override;

private:
    Box Drawn() const;  // where the whole sprite would lie

    const Sprite& SharpFor(const Box& area) const;

    mutable std::shared_ptr<const Sprite> large;  // drawn for the size that it is shown at
    mutable bool waits = false;                   // for the pixels of `large`
    std::shared_ptr<const Sprite> seenSprite;
    std::tuple<Kind, Fill, bool, float, bool> seen;
};

}  // namespace engine
