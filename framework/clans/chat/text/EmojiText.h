#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {

// Put it beside a Text to show what a player has written. Markup in it has no effect, but its emoji become pictures.
class EmojiText : public engine::Component {
public:
    void SetText(const std::string& text);
};

}  // namespace framework
