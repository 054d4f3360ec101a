/*
 * Registers the pictures for the emoji first, then gives the unchanged text to the Text on the
 * same object, with markup off so that typed tags stay plain characters.
 */
#include "framework/clans/chat/text/EmojiText.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/chat/text/EmojiTextStringProcessor.h"

namespace framework {

void EmojiText::SetText(const std::string& text) {
    EmojiTextStringProcessor(ClanCore::Get().EmojiSpritesConfig()).Process(text);
    auto* label = Owner()->Get<engine::Text>();
    label->style.markup = engine::Markup::None;
    label->text = text;
}

}  // namespace framework
