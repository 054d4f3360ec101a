#include "game/tutorial/TutorialGuy.h"

#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"

namespace game {

void TutorialGuy::Describe(engine::Archive& archive) { archive.Needs("Text", textTutor); }

static constexpr float unit = 104;  // canvas units per unit of a text's size; differs from TutorialBuilder::unit

void TutorialGuy::SetText(const std::string& text, engine::Vec2 minSize) {
    textTutor->text = text;
    Owner()->Get<engine::UiRect>()->sizeDelta.x = minSize.x * unit;
}

void TutorialGuy::SetHeightText(float heightText, engine::Vec2 size) {
    textTutor->Owner()->Get<engine::LayoutItem>()->minHeight = heightText * unit;
    Owner()->Get<engine::UiRect>()->sizeDelta.x = size.x * unit;
}

}  // namespace game
