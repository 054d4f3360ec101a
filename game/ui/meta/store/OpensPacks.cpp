#include "game/ui/meta/store/OpensPacks.h"

#include "engine/base/Archive.h"
#include "engine/objects/Object.h"
#include "engine/widgets/Button.h"

namespace game {

void OpensPacks::Describe(engine::Archive& archive) { archive("packs", packs); }

void OpensPacks::OnStart() {
    Owner()->Get<engine::Button>()->onClick.Connect(this, [this] { StoreMenu::ShowPacksFor(*this, packs); });
}

}  // namespace game
