#pragma once

#include "engine/core/Message.h"

namespace game {

// Who hears what, and when, stands with the records in GameMessages.h.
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

// What the parts of a battle and of the menus tell each other, through engine::Broker.
class IGameMessage : public engine::Message {
public:
    virtual MessageID GetMessageId() const = 0;
    int Id() const final { return static_cast<int>(GetMessageId()); }
};

// A message that has nothing to say but its name.
class EmptyMsg final : public IGameMessage {
public:
    explicit EmptyMsg(MessageID id) : ID(id) {}
    MessageID GetMessageId() const override { return ID; }

    const MessageID ID;
};

void Publish(const IGameMessage& message);

}  // namespace game
