#include "game/ui/battle/AlertsOnMapCreator.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/core/Broker.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "game/common/GameMessages.h"
#include "game/flow/BattleManager.h"
#include "game/map/MapController.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/players/PlayerController.h"
#include "game/ui/battle/CoolDownMenuWhenBuild.h"
#include "game/ui/battle/FullScreenAlert.h"
#include "game/ui/battle/SellBuilding.h"
#include "game/units/MapObject.h"

namespace game {

using engine::Object;

void AlertsOnMapCreator::Describe(engine::Archive& archive) {
    archive("fullScreenAlert", fullScreenAlert)("topTextAlert", topTextAlert)(
        "coolDownMenuWhenBuild", coolDownMenuWhenBuild)("sellBuilding", sellBuilding)("belowButtons", belowButtons)(
        "targetsContainer", targetsContainer);
}

void AlertsOnMapCreator::OnStart() {
    engine::Broker& broker = engine::Broker::Get();
    broker.Connect(this, MessageID::ShowFullScreenAlert, &AlertsOnMapCreator::ShowFullScreen);
    broker.Connect(this, MessageID::DestroyFullScreenAlert, &AlertsOnMapCreator::HideFullScreen);
    broker.Connect(this, MessageID::ShowTopTextAlert, &AlertsOnMapCreator::ShowTopText);
    broker.Connect(this, MessageID::ShowCooldownBuildMenu, &AlertsOnMapCreator::CreateBuildInfoOnMap);
    broker.Connect(this, MessageID::TapOnMapObject, &AlertsOnMapCreator::OfferSale);
}

void AlertsOnMapCreator::ShowFullScreen(const ShowFullScreenAlertMsg& message) {
    if (alertFullScreenInst)
        engine::Destroy(alertFullScreenInst->Owner());
    alertFullScreenInst = engine::Instantiate(fullScreenAlert.Get(), Owner());
    alertFullScreenInst->IsDestroying = message.IsDestroy;
    alertFullScreenInst->Show(message.TextHead, message.TextMain, message.Icon);
    alertFullScreenInst->onDestroy.Connect(this, [this] { Arrange(); });
    Arrange();
}

void AlertsOnMapCreator::HideFullScreen(const IGameMessage&) {
    if (alertFullScreenInst)
        engine::Destroy(alertFullScreenInst->Owner());
}

void AlertsOnMapCreator::ShowTopText(const ShowTopTextAlertMsg& message) {
    engine::Destroy(topTextAlertInst.Get());
    topTextAlertInst = message.IsShow ? engine::Instantiate(topTextAlert.Get(), Owner()) : nullptr;
    if (topTextAlertInst)
        topTextAlertInst->GetBelow<engine::Text>().front()->text = message.Text;
    Arrange();
}

void AlertsOnMapCreator::Arrange() const {
    const bool isCovered = alertFullScreenInst && !alertFullScreenInst->Owner()->IsEnding();
    if (topTextAlertInst)
        topTextAlertInst->SetActive(!isCovered);
    targetsContainer->alpha = isCovered || topTextAlertInst ? 0 : 1;
}

void AlertsOnMapCreator::CreateBuildInfoOnMap(const ShowCooldownMenu& message) {
    if (!message.Worker || !message.Place || !message.Place->IsSelected() || message.Place->IsBuildOnPlace())
        return;
    constexpr float nearToTheEye = -2;
    const engine::Vec3 place = message.Place->Position();
    auto* menu = engine::Instantiate(coolDownMenuWhenBuild.Get(), {place.x, place.y, nearToTheEye},
                                     MapController::Get()->WorldCanvas());
    menu->PlaceForBuildWorker = message.Place;
}

// While somebody is selected, a tap on a house is an order to him.
void AlertsOnMapCreator::OfferSale(const TapOnMapObjectMsg& message) {
    if (sale)
        engine::Destroy(sale->Owner());
    const PlayerController* player = BattleManager::ThisPlayerController();
    const MapObject* house = message.MapObject.Get();
    if (!player || !house || !house->IsLocal() || house->isNotDestroy || BattleManager::IsTutorial() ||
        player->Selection.CountSelectedUnit() > 0 || player->Shop.WorthOf(*house) <= 0)
        return;
    sale = engine::Instantiate(sellBuilding.Get(), belowButtons.Get());
    sale->SpawnId = house->spawnId;
}

}  // namespace game
