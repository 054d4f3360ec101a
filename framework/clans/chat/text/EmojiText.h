#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {
class EmojiView;

// Beside a Text: what a player has written, word for word, with its emoji as pictures.
class EmojiText : public engine::Component {
public:
    void SetText(const std::string& text);

private:
    engine::Ref<EmojiView> view;  // none: no text had an emoji yet
};

}  // namespace framework
