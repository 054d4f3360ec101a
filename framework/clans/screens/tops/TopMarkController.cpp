#include "framework/clans/screens/tops/TopMarkController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "framework/clans/ClanCore.h"

namespace framework {

void TopMarkController::Describe(engine::Archive& archive) { archive.Needs("Title", nameText).Needs("Icon", icon); }

void TopMarkController::SetClan(const ClanPtr& clan) {
    if (!clan)
        return;
    nameText->text = clan->Title;
    icon->sprite = ClanCore::Get().IconOf(*clan).smallIcon;
}

}  // namespace framework
