/*
 * Connects the neighbouring button to the shop. It passes itself along so that StoreMenu can tell
 * whether the press came from inside the shop's window.
 */
#include "game/ui/meta/store/OpensPacks.h"

#include "engine/base/Archive.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/widgets/Button.h"

namespace game {

void OpensPacks::Describe(engine::Archive& archive) { archive("packs", packs); }

void OpensPacks::OnStart() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, [this] { StoreMenu::ShowPacksFor(*this, packs); });
}

}  // namespace game
