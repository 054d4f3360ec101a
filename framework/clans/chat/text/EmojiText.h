#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {

// Beside a Text: what a player has written, word for word. Its emoji are pictures, as in every text.
class EmojiText : public engine::Component {
public:
    void SetText(const std::string& text);
};

}  // namespace framework
