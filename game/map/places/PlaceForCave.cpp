#include "game/map/places/PlaceForCave.h"

#include <algorithm>
#include <string>
#include <utility>

#include "engine/canvas/Text.h"
#include "engine/map/SpriteView.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "game/battle/BattleManager.h"
#include "game/common/GameMessages.h"
#include "game/common/SpineAnimNames.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/InfoBuilding.h"
#include "game/map/Cave.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"
#include "game/players/PlayerController.h"
#include "game/players/net/NetControllers.h"
#include "game/units/SpineAnimation.h"

namespace game {

namespace {

constexpr float overSite = 1.25f, overOffer = 1.75f, overCave = 2.65f;  // heights of the gold's display above the site
constexpr float fadeSeconds = 0.3f;

}  // namespace

void PlaceForCave::Describe(engine::Archive& archive) {
    PlaceForBuildWorker::Describe(archive);
    archive("idCapacity", idCapacity)("highlight", highlight)("fillCapacity", fillCapacity)(
        "textCapacity", textCapacity)("blockCapacity", blockCapacity)("buildWarehouseZone", buildWarehouseZone);
}

void PlaceForCave::OnInitComplete() {
    PlaceForBuildWorker::OnInitComplete();
    const std::vector<std::int64_t>& capacities = BattleManager::CastleConfig().CavesCapacity;
    if (idCapacity >= 0 && static_cast<std::size_t>(idCapacity) < capacities.size())
        maxCapacity = currentCapacity = capacities[idCapacity];
    if (!IsBuildAllowed()) {
        engine::Destroy(Owner());  // the record of this battle gives the site no gold
        return;
    }
    UpdateCapacityIndicators();
    if (spineAnimation)
        spineAnimation->PlaySpineAnimation(SpineAnimNames::Field);
}

void PlaceForCave::UpdateCapacityIndicators() {
    if (textCapacity)
        textCapacity->text = std::to_string(currentCapacity) + "/" + std::to_string(maxCapacity);
    if (fillCapacity && maxCapacity > 0)
        fillCapacity->fill = static_cast<float>(currentCapacity) / static_cast<float>(maxCapacity);
}

void PlaceForCave::MessagesReceiver(const IGameMessage& message) {
    if (IsBuildAllowed())
        PlaceForBuildWorker::MessagesReceiver(message);
}

void PlaceForCave::MouseDown() {
    if (IsBuildAllowed())
        PlaceForBuildWorker::MouseDown();
}

void PlaceForCave::OnCancelBuild() {
    if (!IsBuildOnPlace())
        ShowWork(SpineAnimNames::Field, 1);
}

// Also plays the clip on the other device, which doesn't know that a cave is being built here.
void PlaceForCave::ShowWork(std::string_view clip, float pace) {
    PlaceForBuildWorker::ShowWork(clip, pace);
    if (const auto* player = dynamic_cast<const PlayerControllerPhotonSender*>(BattleManager::ThisPlayerController()))
        player->PlayAnimationOnOtherObject(clip, spawnId, pace);
}

void PlaceForCave::OnBuild(MapObject& bindObject) {
    PlaceForBuildWorker::OnBuild(bindObject);
    buildedCave = dynamic_cast<Cave*>(&bindObject);
    if (!buildedCave)
        return;
    buildedCave->OnDecrementGold.Connect(this, [this](Cave&, std::int64_t gold) { OnDecrementGold(gold); });
    SetYBlockCapacity(overCave);
}

void PlaceForCave::OnBuildDestroy() {
    buildedCave = {};
    SetYBlockCapacity(overSite);
    EnableView();
    if (spineAnimation)
        spineAnimation->PlaySpineAnimation(IsBuildAllowed() ? SpineAnimNames::Field : SpineAnimNames::Empty);
}

void PlaceForCave::OnDecrementGold(std::int64_t gold) {
    const bool wasEmpty = !IsBuildAllowed();
    currentCapacity -= gold;
    UpdateCapacityIndicators();
    if (IsBuildAllowed() || wasEmpty)
        return;
    const bool isOwn = buildedCave && buildedCave->IsLocal();
    if (buildedCave)
        engine::Destroy(buildedCave->Owner());  // at the frame's end, so other workers who finish now get their gold
    DisableUI();
    if (isOwn && IsAnyFree(*Map))
        Publish(ShowFullScreenAlertMsg("", engine::TextTable::Get().Find("MINE_IS_EMPTY"), true));
    CheckSuddenDeath();
}

bool PlaceForCave::IsAnyFree(const MapController& map) {
    return std::ranges::any_of(map.Content().PreSpawnedItems(), [](const engine::Ref<MapObject>& item) {
        const auto* place = dynamic_cast<const PlaceForCave*>(item.Get());
        return place && place->IsBuildAllowed() && !place->buildedCave;
    });
}

void PlaceForCave::CheckSuddenDeath() const {
    const auto hasGold = [](const engine::Ref<MapObject>& item) {
        const auto* place = dynamic_cast<const PlaceForCave*>(item.Get());
        return place && place->IsBuildAllowed();
    };
    if (BattleManager::ThisPlayerController() && std::ranges::none_of(Map->Content().PreSpawnedItems(), hasGold))
        Publish(EmptyMsg(MessageID::SuddenDead));
}

void PlaceForCave::SetYBlockCapacity(float height) {
    if (blockCapacity)
        blockCapacity->SetLocalPosition({0, height, blockCapacity->LocalPosition().z});
}

void PlaceForCave::ShowUI(bool isShow) {
    if (highlight)
        highlight->SetActive(isShow);
    if (blockCapacity)
        blockCapacity->SetActive(isShow);
    ShowZone(false, 0);
}

// Also shows how near to the cave the chosen house must be.
void PlaceForCave::HighlightPlace(const HighLightPlaceToBuildMsg& message) {
    PlaceForBuildWorker::HighlightPlace(message);
    if (!buildedCave)
        SetYBlockCapacity(IsOffered() ? overOffer : overSite);
    const PlayerController* player = BattleManager::ThisPlayerController();
    const auto* house = player ? dynamic_cast<const InfoBuilding*>(player->Orders.CurrSpawnUnit) : nullptr;
    const bool isWanted = house && message.IsEnable && buildedCave && buildedCave->IsLocal() &&
                          house->nearObjectIdConfig == buildedCave->idInConfig;
    ShowZone(isWanted, isWanted ? static_cast<float>(house->nearDistance) : 0);
}

void PlaceForCave::ShowZone(bool isShow, float radius) {
    if (!buildWarehouseZone || isShow == std::exchange(isShowBuildWarehouseZone, isShow))
        return;
    engine::Object* zone = buildWarehouseZone->Owner();
    if (isShow) {
        buildWarehouseZone->size = engine::Vec2{radius * 2, radius * 2};
        zone->SetActive(true);
    }
    engine::StopTweens(buildWarehouseZone.Get());
    engine::Fade(buildWarehouseZone.Get(), isShow ? 1.0f : 0.0f, fadeSeconds)
        .OnDone([zone = engine::Ref(zone), isShow] {
            if (zone)
                zone->SetActive(isShow);
        });
}

}  // namespace game
