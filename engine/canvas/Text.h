#pragma once

#include <optional>
#include <string>

#include "engine/canvas/Graphic.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextStyle.h"

namespace engine {

// Shows a text in a rectangle.
class Text : public Graphic {
public:
    void Describe(Archive& archive) override;

    std::string text;  // UTF-8; invalid bytes are shown as replacement characters
    TextStyle style;

    Vec2 Preferred() const;  // the width of the text on one line, and the height that it needs at the present width
    const TextLayout& Layout() const;  // the place of each letter, in local units; computed anew only after changes

    Extent Natural(int axis) const override;
    void Build(std::vector<Mesh>& out) const override;
    Change Look() override;

private:
    void Refresh() const;  // drops the layouts if the text or the style has changed
    // The layout without wrapping, where lines only end at the text's own line breaks.
    const TextLayout& Unbroken() const;
    bool FitsUnbroken(Vec2 space) const;

    mutable std::string laidText;
    mutable TextStyle laidStyle;
    mutable int version = 0;  // counts changes of the text and the style

    mutable std::optional<TextLayout> unbroken, layout;
    mutable Box layoutArea;  // the area for which `layout` was computed
    mutable float heightFor = -1, height = 0;

    int seenVersion = -1;
};

}  // namespace engine
