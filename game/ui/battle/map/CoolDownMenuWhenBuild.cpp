#include "game/ui/battle/map/CoolDownMenuWhenBuild.h"

#include "engine/canvas/Image.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/players/Preparation.h"

namespace game {

void CoolDownMenuWhenBuild::Describe(engine::Archive& archive) { archive.Needs("Fill", fillProgress); }

void CoolDownMenuWhenBuild::OnUpdate() {
    if (const Preparation* order = PlaceForBuildWorker ? PlaceForBuildWorker->Order() : nullptr)
        fillProgress->fillAmount = order->Progress();
    else
        engine::Destroy(Owner());
}

}  // namespace game
