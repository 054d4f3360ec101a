#pragma once

#include <optional>
#include <string>

#include "engine/canvas/Graphic.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextStyle.h"

namespace engine {

// A text in a rectangle.
class Text : public Graphic {
public:
    void Describe(Archive& archive) override;

    std::string text;  // UTF-8; a faulty byte shows as a replacement sign
    TextStyle style;

    Vec2 Preferred() const;            // width on one line, height at the present width
    const TextLayout& Layout() const;  // always fresh, kept while nothing changes; local units

    Extent Natural(int axis) const override;
    void Build(std::vector<Mesh>& out) const override;
    Change Look() override;

private:
    void Refresh() const;                // forgets what was laid out for another text or style
    const TextLayout& Unbroken() const;  // with its own line breaks only
    bool FitsUnbroken(Vec2 space) const;

    mutable std::string laidText;
    mutable TextStyle laidStyle;
    mutable int version = 0;  // counts the changes of both

    mutable std::optional<TextLayout> unbroken, layout;
    mutable Box layoutArea;  // what `layout` was made for
    mutable float heightFor = -1, height = 0;

    int seenVersion = -1;
};

}  // namespace engine
