#include "game/ui/battle/map/SellBuilding.h"

#include <algorithm>
#include <string>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/data/Log.h"
#include "engine/map/Camera.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/touch/Input.h"
#include "engine/touch/PointerEvent.h"
#include "engine/widgets/Button.h"
#include "game/units/MapObject.h"

namespace game {

void SellBuilding::Describe(engine::Archive& archive) {
    archive.Needs("Sell", button).Needs("Sell/Price/Amount", priceAddText);
}

void SellBuilding::OnBattle() {
    engine::Beside<engine::Button>(*button).onClick.Connect(this, &SellBuilding::Sell);
    mapObject = player->FindObjectBySpawnId(SpawnId, true);
    if (!mapObject)
        return Close();
    priceAdd = player->Shop.WorthOf(*mapObject);
    priceAddText->text = "+ " + std::to_string(priceAdd);
    button->position = PosForButton;
    engine::Input::Get().onPressing.Connect(this, [this](const engine::PointerEvent& event) {
        if (std::ranges::find(event.hovered, button->Owner()) == event.hovered.end())
            Close();
    });
    player->onDestroyObject.Connect(this, [this](const MapObject& object) {
        if (mapObject == &object)
            Close();
    });
}

void SellBuilding::OnLateUpdate() {
    constexpr engine::Vec3 onItsWalls{0, 0.9f};
    const engine::Camera* camera = engine::Camera::Main();
    engine::UiRect& rect = *engine::UiRect::Of(*Owner());
    if (mapObject && camera)
        rect.position =
            engine::ScreenToLocal(*rect.Parent(), camera->ToScreen(mapObject->Position() + onItsWalls), nullptr);
}

void SellBuilding::Sell() {
    if (mapObject && mapObject->Exists()) {
        engine::Log(engine::LogLevel::Info, "sell building");
        engine::Destroy(mapObject->Owner());
        player->GiveBackMoney(priceAdd);
    }
    Close();
}

void SellBuilding::Close() {
    if (DestroyAnother)
        engine::Destroy(DestroyAnother.Get());
    engine::Destroy(Owner());
}

}  // namespace game
