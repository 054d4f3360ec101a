#include "game/ui/battle/orders/ToCastleButton.h"

#include "engine/core/Waits.h"
#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/units/MapObject.h"

namespace game {

void ToCastleButton::Describe(engine::Archive& archive) { archive.Needs("ToCastle", button); }

void ToCastleButton::OnBattle() {
    button->Get<engine::Button>()->onClick.Connect(this, [this] { player->Orders.SpawnUnitAtCastle(); });
    Start(CheckDistanceToCastle());
}

engine::Task<> ToCastleButton::CheckDistanceToCastle() {
    constexpr float pause = 0.5f;
    for (;; co_await engine::Seconds(pause))
        button->SetActive(IsShow());
}

bool ToCastleButton::IsShow() const {
    constexpr float far = 14;
    const ModelSpawnMapObject* unit = player->Orders.CurrSpawnUnit;
    const MapObject* castle = player->FirstCastle();
    const engine::Camera* camera = engine::Camera::Main();
    return unit && unit->GetType() == TypeMapObject::Unit && castle && camera &&
           engine::Distance(camera->Owner()->Position(), castle->Position()) > far;
}

}  // namespace game
