#include "game/ui/battle/AlertsOnMapCreator.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Broker.h"
#include "engine/map/Camera.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/common/GameMessages.h"
#include "game/map/MapController.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/map/places/PlaceForUnit.h"
#include "game/players/PlayerController.h"
#include "game/ui/battle/FullMines.h"
#include "game/ui/battle/FullScreenAlert.h"
#include "game/ui/battle/map/CoolDownMenuWhenBuild.h"
#include "game/ui/battle/map/SellBuilding.h"
#include "game/ui/kit/Hint.h"
#include "game/units/worker/StateUnit.h"
#include "game/units/worker/Worker.h"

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
    broker.Connect(this, MessageID::TapOnMapObject, &AlertsOnMapCreator::OnTap);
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

void AlertsOnMapCreator::OnTap(const TapOnMapObjectMsg& message) {
    if (sale)
        engine::Destroy(sale->Owner());
    const PlayerController* player = BattleManager::ThisPlayerController();
    const MapObject* object = message.MapObject.Get();
    if (!player || !object || !object->IsLocal() || player->Selection.CountSelectedUnit() > 0)
        return;
    if (dynamic_cast<const PlaceForUnit*>(object))
        Explain(*object, engine::TextTable::Get().Find("HINT_POST"));
    else if (const auto* worker = dynamic_cast<const Worker*>(object))
        ExplainIdle(*worker, *player);
    else if (!object->isNotDestroy && !BattleManager::IsTutorial() && player->Shop.WorthOf(*object) > 0)
        OfferSale(*object);
}

void AlertsOnMapCreator::OfferSale(const MapObject& house) {
    sale = engine::Instantiate(sellBuilding.Get(), belowButtons.Get());
    sale->SpawnId = house.spawnId;
}

void AlertsOnMapCreator::ExplainIdle(const Worker& worker, const PlayerController& player) {
    const std::string text = FullMines(player);
    if (!text.empty() && worker.stateUnit && worker.stateUnit->CurrentState() == AllStateUnit::Idle)
        Explain(worker, text);
}

void AlertsOnMapCreator::Explain(const MapObject& object, const std::string& text) {
    const engine::Camera* camera = engine::Camera::Main();
    if (!camera)
        return;
    if (!explained) {
        explained = engine::NewObject("Explained", belowButtons.Get())->Add<engine::UiRect>();
        explained->sizeDelta = {0, 110};  // the height of a unit, in canvas units
    }
    explained->position = engine::ScreenToLocal(*explained->Parent(), camera->ToScreen(object.Position()), nullptr);
    ShowHint(*explained->Owner(), text);
}

}  // namespace game
