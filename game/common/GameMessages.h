/*
 * Defines the messages that carry data from one part of the game to another. Each class ties its
 * data to one MessageID through GameMessage, so the id tells a receiver which class to expect. The
 * constructors take strings, lists and references by value and move them into public fields.
 * Models are passed as plain pointers that a message doesn't own.
 */
#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Referable.h"
#include "game/common/IGameMessage.h"

namespace engine {
class Object;
struct Sprite;
}  // namespace engine

namespace game {

// Declarations are enough for these classes, since the messages hold only pointers and references
// to them. That keeps their headers out of everything that sends a message.
class InfoBuilding;
class MapObject;
class MenuScene;
class ModelSpawnMapObject;
class PlaceForBuildWorker;
class PlaceForObj;
// An enum class has int as its underlying type by default, so a message can store it by value
// without seeing its values.
enum class TypeMapObject;

// The orders that a GlobalControlMsg can begin or end.
enum class GlobalControlType { AttackCastleEnemy, ProtectCastle, HideInCastle, AllMoveTo };

using Icon = std::shared_ptr<const engine::Sprite>;

// GetMessageId is final, so a subclass can't report another id. Two classes must not share an id,
// because a receiver that casts by the id would then read the wrong fields. For the same reason,
// don't send an EmptyMsg with an id that has a class here.
template <MessageID id>
class GameMessage : public IGameMessage {
public:
    MessageID GetMessageId() const final { return id; }
};

class SpawnOnPlaceMsg final : public GameMessage<MessageID::SpawnOnPlace> {
public:
    SpawnOnPlaceMsg(engine::Ref<game::PlaceForObj> placeForObj, int forceSelectedId)
        : ForceSelectedId(forceSelectedId), PlaceForObj(std::move(placeForObj)) {}

    int ForceSelectedId;
    // The field has the same name as its type and hides it inside the class, so the type needs its
    // game:: prefix. The Icon, MenuScene and MapObject fields below follow the same pattern.
    engine::Ref<game::PlaceForObj> PlaceForObj;
};

// An order for a player's selected fighters, or for all of them if none is selected. If IsBeginAction is false, the
// order ends.
class GlobalControlMsg final : public GameMessage<MessageID::GlobalControl> {
public:
    GlobalControlMsg(GlobalControlType control, int playerId, bool isBeginAction)
        : Control(control), PlayerId(playerId), IsBeginAction(isBeginAction) {}

    GlobalControlType Control;
    int PlayerId;
    bool IsBeginAction;
};

class ShowFullScreenAlertMsg final : public GameMessage<MessageID::ShowFullScreenAlert> {
public:
    // The icon can be left out. It is then null, so a receiver has to test it before use.
    ShowFullScreenAlertMsg(std::string textHead, std::string textMain, bool isDestroy, game::Icon icon = {})
        : TextHead(std::move(textHead)), TextMain(std::move(textMain)), IsDestroy(isDestroy), Icon(std::move(icon)) {}

    std::string TextHead, TextMain;
    bool IsDestroy;
    game::Icon Icon;
};

class DeselectAllGlobalButtonMsg final : public GameMessage<MessageID::DeselectAllGlobalButton> {
public:
    explicit DeselectAllGlobalButtonMsg(bool isTargetCastle) : IsTargetCastle(isTargetCastle) {}

    bool IsTargetCastle;
};

class UpdateUpgradesMsg final : public GameMessage<MessageID::UpdateUpgrades> {
public:
    UpdateUpgradesMsg(std::vector<int> unitsIdUpgrade, int playerId)
        : UnitsIdUpgrade(std::move(unitsIdUpgrade)), PlayerId(playerId) {}

    // A list, so that one message can cover several ids for the same player.
    std::vector<int> UnitsIdUpgrade;
    int PlayerId;
};

// A worker has begun to build.
class ShowCooldownMenu final : public GameMessage<MessageID::ShowCooldownBuildMenu> {
public:
    // The id is called ShowCooldownBuildMenu, so a search for the class name alone doesn't find
    // it.
    ShowCooldownMenu(const InfoBuilding* worker, engine::Ref<PlaceForBuildWorker> place)
        : Worker(worker), Place(std::move(place)) {}

    const InfoBuilding* Worker;  // not the worker but the building that he builds
    engine::Ref<PlaceForBuildWorker> Place;
};

// Names the building by its id, where ShowCooldownMenu has a pointer. Place is needed too, because
// the id alone can't tell two sites with the same building apart.
class CancelBuildMsg final : public GameMessage<MessageID::CancelBuild> {
public:
    CancelBuildMsg(int idBuildObject, bool isAddHalfPrice, engine::Ref<PlaceForBuildWorker> place)
        : IdBuildObject(idBuildObject), IsAddHalfPrice(isAddHalfPrice), Place(std::move(place)) {}

    int IdBuildObject;
    bool IsAddHalfPrice;
    engine::Ref<PlaceForBuildWorker> Place;
};

class DeselectAllCardUnitsMsg final : public GameMessage<MessageID::DeselectAllCardUnits> {
public:
    explicit DeselectAllCardUnitsMsg(TypeMapObject modelType) : ModelType(modelType) {}

    TypeMapObject ModelType;
};

class SelectCardMsg final : public GameMessage<MessageID::SelectCard> {
public:
    SelectCardMsg(const ModelSpawnMapObject* model, bool isByUser) : Model(model), IsByUser(isByUser) {}

    // The message doesn't own the model, so the model must outlive every use of the message.
    const ModelSpawnMapObject* Model;
    bool IsByUser;
};

class HighLightPlaceToBuildMsg final : public GameMessage<MessageID::HighLightPlaceToBuild> {
public:
    // Icon and text matter only to a sender that has something to show.
    // HighLightPlaceToBuildMsg(7, false) leaves the icon null and the text empty.
    HighLightPlaceToBuildMsg(int placeId, bool isEnable, game::Icon icon = {}, std::string text = {})
        : PlaceId(placeId), IsEnable(isEnable), Icon(std::move(icon)), Text(std::move(text)) {}

    int PlaceId;  // not a place, but the id of the house that will stand there; -1: any house
    bool IsEnable;
    game::Icon Icon;
    std::string Text;
};

// The same message serves both directions, so a sender that pauses with true has to send another
// with false later.
class PauseGameMsg final : public GameMessage<MessageID::PauseGame> {
public:
    explicit PauseGameMsg(bool isPause) : IsPause(isPause) {}

    bool IsPause;
};

// The id is spelled HighlightNotWalkable, with a small l, unlike the class.
class HighLightNotWalkableMsg final : public GameMessage<MessageID::HighlightNotWalkable> {
public:
    explicit HighLightNotWalkableMsg(bool isCanWalk) : IsCanWalk(isCanWalk) {}

    bool IsCanWalk;  // true: shows the areas where units can't walk
};

// Unlike SpawnOnPlaceMsg, this message names no place; it has only the flag.
class SpawnOnPlaceUnitMsg final : public GameMessage<MessageID::SpawnOnPlaceUnit> {
public:
    explicit SpawnOnPlaceUnitMsg(bool isFlySlot) : IsFlySlot(isFlySlot) {}

    bool IsFlySlot;
};

class StartShowingToCastleButtonMsg final : public GameMessage<MessageID::StartShowingToCastleButton> {
public:
    explicit StartShowingToCastleButtonMsg(bool isShow) : IsShow(isShow) {}

    bool IsShow;
};

class ShowTopTextAlertMsg final : public GameMessage<MessageID::ShowTopTextAlert> {
public:
    // The text has no default, so a sender has to pass one even when isShow is false.
    ShowTopTextAlertMsg(std::string text, bool isShow) : Text(std::move(text)), IsShow(isShow) {}

    std::string Text;
    bool IsShow;
};

class ShowArrowToTargetMsg final : public GameMessage<MessageID::ShowArrowToTarget> {
public:
    ShowArrowToTargetMsg(engine::Ref<engine::Object> target, engine::Ref<engine::Object> prefab, bool limitMaxDistance)
        : Target(std::move(target)), Prefab(std::move(prefab)), LimitMaxDistance(limitMaxDistance) {}

    engine::Ref<engine::Object> Target;
    engine::Ref<engine::Object> Prefab;  // null: the usual arrow
    bool LimitMaxDistance;
};

// Like CancelBuildMsg, it names the building by id and the site by reference.
class PrepareBuildMsg final : public GameMessage<MessageID::PrepareBuild> {
public:
    PrepareBuildMsg(int idObject, engine::Ref<PlaceForBuildWorker> place)
        : IdObject(idObject), Place(std::move(place)) {}

    int IdObject;
    engine::Ref<PlaceForBuildWorker> Place;
};

class UpdateIndicatorsMsg final : public GameMessage<MessageID::UpdateIndicators> {
public:
    // The constructor doesn't set KeyUpg, so a new message concerns all indicators. To change a
    // single one, the sender fills in KeyUpg before it publishes the message.
    explicit UpdateIndicatorsMsg(engine::Ref<game::MenuScene> menuScene) : MenuScene(std::move(menuScene)) {}

    std::string KeyUpg;  // the window of the house whose indicator changes; empty: all indicators
    engine::Ref<game::MenuScene> MenuScene;
};

class TapOnMapObjectMsg final : public GameMessage<MessageID::TapOnMapObject> {
public:
    TapOnMapObjectMsg(bool isDouble, engine::Ref<game::MapObject> mapObject)
        : IsDouble(isDouble), MapObject(std::move(mapObject)) {}

    // Single and double taps share one id, so a receiver that wants only one kind has to check
    // this flag.
    bool IsDouble;
    engine::Ref<game::MapObject> MapObject;
};

// One class both blocks and unblocks, depending on IsBlock.
class BlockSelectCategoriesButtonsMsg final : public GameMessage<MessageID::BlockSelectCategoriesButtons> {
public:
    explicit BlockSelectCategoriesButtonsMsg(bool isBlock) : IsBlock(isBlock) {}

    bool IsBlock;
};

}  // namespace game
