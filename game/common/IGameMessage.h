/*
 * Gives the game's messages their ids and connects them to the engine's messages. The engine knows
 * a message by an int, which Id derives from GetMessageId.
 */
#pragma once

#include "engine/core/Message.h"

namespace game {

// The values count from 0 in this order: SpawnOnPlace is 0 and GlobalControl is 1. A value
// inserted in the middle shifts the numbers of all that follow.
enum class MessageID {
    SpawnOnPlace,
    GlobalControl,
    UpdateMaxCountSpawner,
    ShowFullScreenAlert,
    DeselectAllGlobalButton,
    UpdateUpgrades,
    AutoCraft,
    DestroyFullScreenAlert,
    DeselectAllTabBtn,
    ShowCooldownBuildMenu,
    CancelBuild,
    DeselectAllSpawnerItems,
    SetUiCastleHp,
    DeselectAllCardUnits,
    SelectCard,
    StartMetaCastle,
    HighLightPlaceToBuild,
    PauseGame,
    PressOnSpawnerUnitByPlaceId,
    HighlightNotWalkable,
    SpawnOnPlaceUnit,
    StartShowingToCastleButton,
    ShowTopTextAlert,
    ShowArrowToTarget,
    PrepareBuild,
    UpdateCastleButtonView,
    UpdateIndicators,
    FightUnitMoveToSavePos,
    CheckPriceOnButtonsTownhall,
    TapOnMapObject,
    BlockSelectCategoriesButtons,
    SuddenDead,
    GameOver,
    DeselectHoldButton,
    LockSpawnerSlot,
    UnlockSpawnerSlot,
};

class IGameMessage : public engine::Message {
public:
    virtual MessageID GetMessageId() const = 0;
    // Final, so the number can't differ from the MessageID.
    int Id() const final { return static_cast<int>(GetMessageId()); }
};

// For messages that need no data beyond their id, which is chosen when the message is created.
class EmptyMsg final : public IGameMessage {
public:
    explicit EmptyMsg(MessageID id) : ID(id) {}
    MessageID GetMessageId() const override { return ID; }

    const MessageID ID;
};

void Publish(const IGameMessage& message);

}  // namespace game
