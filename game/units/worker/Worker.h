#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "game/units/moves/ISpacePositionUnit.h"
#include "game/units/moves/MovableUnitByNavMesh.h"

namespace game {
class Cave;
class ModelSpawnMapObject;
class PlaceForBuildWorker;
class StateUnit;

// Digs gold and builds houses.
class Worker : public MovableUnitByNavMesh, public ISpacePositionUnit {
public:
    void Describe(engine::Archive& archive) override;
    void OnDestroy() override;

    bool MoveByPlayer(MoveOrder order) override;  // ignored while he has a house to build; otherwise he leaves his mine
    bool IsObeying() const { return obeying.Running(); }

    engine::Ref<Cave> SelectedCave, CraftCaveFinding;  // his mine: chosen by the player, or found by himself
    Cave* CurrentCave() const;                         // null if he has no mine
    void DigIn(Cave& cave);                            // the player has chosen this mine
    engine::Task<bool> MoveToCave();
    engine::Task<bool> OutFromCave();  // true: he is outside, or has no mine
    void HideWorker(bool isHide);      // true: he is in a mine, where nobody sees or attacks him
    bool IsHiding() const { return isHiding; }
    void TryDecrementCountWorker();                // frees his place in the mine for others
    void ClearAllCaves();                          // frees his place, and makes him forget his mines
    std::int64_t CraftGold() const;                // how much gold he digs at a time
    float TimeCraft() const { return timeCraft; }  // seconds that he digs for that amount
    std::int64_t Bag = 0;
    void StoreGold();

    bool IsFree() const { return !currBuild && !isAtCaveDoor; }
    void StartToMoveToBuild(PlaceForBuildWorker& site, const ModelSpawnMapObject& house);
    void StopBuild();
    const ModelSpawnMapObject* CurrBuild() const { return currBuild; }  // the house that he was sent to build, or null
    PlaceForBuildWorker* TargetBuild() const { return targetBuild.Get(); }
    bool CommandBuild = false;  // he was told to build, but hasn't set out yet
    void PlaySoundBuild() const;

    // The ends of his animations' names say what his hands hold.
    static constexpr std::string_view EmptyHands = "_1", MineHands = "_2", HammerHands = "_3", KnifeHands = "_4",
                                      ToCastle = "_5_1", ToCave = "_5_2", DeathWithGold = "_5";
    // Where he is going with gold, or for it.
    enum class Trip { None, FirstToCave, ToCave, ToCastle };
    void SetTrip(Trip next);
    Trip CurrentTrip() const { return trip; }
    // Sets CurrBuild() for workers that another device plays.
    void ShowBuild(const ModelSpawnMapObject* house);
    engine::Ref<StateUnit> stateUnit;  // may be missing
    engine::Event<> onUpdateState;     // his looks have changed

    std::string NameWithState(std::string_view name) const override;
    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    void OnInitComplete() override;

private:
    engine::Task<> Obey(MoveOrder order);
    void ChangeHands();

    std::vector<engine::Ref<engine::Object>> figure;  // his visible parts
    engine::Asset<engine::SoundClip> storeSound;
    engine::TaskHandle obeying;
    const ModelSpawnMapObject* currBuild = nullptr;
    engine::Ref<PlaceForBuildWorker> targetBuild;
    engine::Ref<Cave> calledFrom;  // the mine that he left to build
    std::int64_t craftGold = 0;
    float timeCraft = 0;
    Trip trip = Trip::None;
    bool isHiding = false;
    bool isAtCaveDoor = false;
};

}  // namespace game
