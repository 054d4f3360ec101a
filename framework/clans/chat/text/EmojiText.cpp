#include "framework/clans/chat/text/EmojiText.h"

#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/chat/text/EmojiView.h"

namespace framework {

void EmojiText::SetText(const std::string& text) {
    auto* label = Owner()->Get<engine::Text>();
    EmojiTextString shown = EmojiTextStringProcessor(ClanCore::Get().Configuration->emojiSpritesConfig).Process(text);
    label->style.markup = engine::Markup::Gaps;
    label->text = std::move(shown.resultString);
    if (!view && !shown.emojis.empty()) {
        engine::Object* object = engine::NewObject("Emoji", Owner(), false);
        auto* rect = object->Add<engine::UiRect>();
        rect->anchorMin = {0, 0};
        rect->anchorMax = {1, 1};
        rect->pivot = label->Rect()->pivot;  // what the text says of its places is true here, too
        rect->sizeDelta = {0, 0};
        view = object->Add<EmojiView>();
        view->takesTouches = false;
        view->text = label;
    }
    if (view) {
        view->Owner()->SetActive(!shown.emojis.empty());
        view->emojis = std::move(shown.emojis);
    }
}

}  // namespace framework
