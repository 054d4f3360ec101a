/*
 * Writes the name given to Show into the one text that Describe binds.
 */
#include "game/ui/meta/houses/EffectItem.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"

namespace game {

void EffectItem::Describe(engine::Archive& archive) { archive.Needs("Name", nameText); }

void EffectItem::Show(const std::string& name) { nameText->text = name; }

}  // namespace game
