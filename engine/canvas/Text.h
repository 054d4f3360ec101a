#pragma once

#include <optional>
#include <string>

#include "engine/canvas/Graphic.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextStyle.h"

namespace engine {

class Text : public Graphic {
public:
    void Describe(Archive& archive) override;

    std::string text;  // UTF-8; invalid bytes are shown as replacement characters
    TextStyle style;

    Vec2 Preferred() const;  // the width of the unwrapped text, and the height that it needs at the present width
    const TextLayout& Layout() const;  // the place of each letter, in local units

    Extent Natural(int axis) const override;
    void Build(std::vector<Mesh>& out) const override;
    Change Look() override;

private:
    void Refresh() const;
    const TextLayout& Unwrapped() const;
    bool FitsUnwrapped(Vec2 space) const;

    mutable std::string laidText;
    mutable TextStyle laidStyle;
    mutable int version = 0;

    mutable std::optional<TextLayout> unwrapped, layout;
    mutable Box layoutArea;
    mutable float heightFor = -1, height = 0;

    int seenVersion = -1;
};

}  // namespace engine
