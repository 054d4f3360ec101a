#include "game/ui/meta/houses/TowersHouse.h"

#include "game/flow/Saves.h"

namespace game {

void TowersHouse::OnStart() {
    if (!Saves::Get().GetBoolean(isShown))
        Saves::Get().PutBoolean(isShown, true);
}

}  // namespace game
