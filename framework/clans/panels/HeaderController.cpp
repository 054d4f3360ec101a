/*
 * Keeps exactly one of the header's two buttons active. ClanPanel passes its lift to
 * UpdateActualButton, and a lift of 0 brings back closeButton.
 */
#include "framework/clans/panels/HeaderController.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"

namespace framework {

void HeaderController::Describe(engine::Archive& archive) {
    archive.Needs("Back", closeButton).Needs("CloseChat", closeChatButton);
}

void HeaderController::CloseButtonSetActive(bool active) {
    closeButton->Owner()->SetActive(active);
    closeChatButton->Owner()->SetActive(!active);
}

}  // namespace framework
