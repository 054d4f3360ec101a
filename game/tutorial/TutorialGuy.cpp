#include "game/tutorial/TutorialGuy.h"

#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"

namespace game {

void TutorialGuy::Describe(engine::Archive& archive) { archive.Needs("Text", textTutor); }

void TutorialGuy::SetText(const std::string& text, engine::Vec2 minSize) {
    constexpr float wide = 104;  // canvas units
    textTutor->text = text;
    Owner()->Get<engine::UiRect>()->sizeDelta.x = minSize.x * wide;
}

}  // namespace game
