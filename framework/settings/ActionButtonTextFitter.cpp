/*
 * Sets the button's preferred width from that of its text: 100 becomes 133. FitText must be called
 * again after the text changes.
 */
#include "framework/settings/ActionButtonTextFitter.h"

#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"

namespace framework {

void ActionButtonTextFitter::Describe(engine::Archive& archive) { archive.Needs("Text/Title", text); }

void ActionButtonTextFitter::FitText() {
    Owner()->Get<engine::LayoutItem>()->preferredWidth = text->Preferred().x * LayoutCoefficient;
}

}  // namespace framework
