/*
 * Turns each emoji into a mesh centred on the box that the layout of its Text holds at
 * emoji.place; stopping at the first missing box relies on emojis being sorted by place.
 */
#include "framework/clans/chat/text/EmojiView.h"

#include <algorithm>

#include "engine/canvas/Text.h"
#include "engine/picture/Sprite.h"

namespace framework {

void EmojiView::Build(std::vector<engine::Mesh>& out) const {
    if (!text)
        return;
    const auto& boxes = text->Layout().boxes;
    for (const EmojiTextString::Emoji& emoji : emojis) {
        if (emoji.place >= boxes.size())
            break;  // the rest of the text found no place either
        const auto& corners = boxes[emoji.place];
        // A box 50 wide gives a picture of 47, moved by 9.4 along y.
        const float size = std::abs(corners[2].x - corners[0].x) * 0.94f;
        const engine::Vec2 middle = (corners[0] + corners[2]) / 2 - engine::Vec2{0, size * 0.2f};  // among letters
        engine::Mesh& mesh = out.emplace_back();
        mesh.texture = emoji.sprite->texture;
        emoji.sprite->AddTo(mesh, {middle - engine::Vec2{size, size} / 2, {size, size}}, engine::Color());
    }
}

}  // namespace framework
