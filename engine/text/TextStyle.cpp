/*
 * Hands every field of a text style to an Archive under a fixed name; a new field needs a line
 * here too.
 */
#include "engine/text/TextStyle.h"

#include "engine/base/Archive.h"

namespace engine {

void TextStyle::Describe(Archive& archive) {
    archive("font", font)("size", size)("lineSpacing", lineSpacing)("wrap", wrap)("upper", upper)("align", align)(
        "overflow", overflow)("markup", markup)("autoSizeMin", autoSizeMin)("autoSizeMax", autoSizeMax)(
        "outline", outline)("drop", drop)("outlineColor", outlineColor);
}

}  // namespace engine
