#include "game/ui/battle/SellBuilding.h"

#include <string>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "game/units/MapObject.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void SellBuilding::Describe(engine::Archive& archive) {
    archive.Needs("Sell", button).Needs("Sell/Price/Amount", priceAddText);
}

void SellBuilding::OnBattle() {
    engine::Beside<engine::Button>(*button).onClick.Connect(this, &SellBuilding::Sell);
    mapObject = player->FindObjectBySpawnId(SpawnId, true);
    if (!mapObject)
        return Close();
    const PropertyData price =
        player->UpgradeWorker()->GetPropertyDataByName(mapObject->idInConfig, UpgradableParam::Price);
    priceAdd = price.GetValueLong() / 2;
    priceAddText->text = "+ " + std::to_string(priceAdd);
}

void SellBuilding::SetPosForButton(engine::Vec2 place) { button->position = place; }

void SellBuilding::Sell() {
    if (mapObject) {  // it may have fallen meanwhile
        engine::Destroy(mapObject->Owner());
        player->AddMoney(priceAdd);
    }
    Close();
}

void SellBuilding::Close() {
    if (DestroyAnother)
        engine::Destroy(DestroyAnother.Get());
    engine::Destroy(Owner());
}

}  // namespace game
