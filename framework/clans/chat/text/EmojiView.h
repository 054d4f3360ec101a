#pragma once

#include <vector>

#include "engine/canvas/Graphic.h"
#include "framework/clans/chat/text/EmojiTextStringProcessor.h"

namespace engine {
class Text;
}

namespace framework {

// Draws the emoji of the Text above it where that has left room for them, so they move with its lines.
class EmojiView : public engine::Graphic {
public:
    void Build(std::vector<engine::Mesh>& out) const override;

    engine::Ref<const engine::Text> text;
    std::vector<EmojiTextString::Emoji> emojis;
};

}  // namespace framework
