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

// Digs gold, brings it home, and builds. His state machine decides what he does next; his player may send him
// elsewhere.
class Worker : public MovableUnitByNavMesh, public ISpacePositionUnit {
public:
    void Describe(engine::Archive& archive) override;
    void OnDestroy() override;

    bool MoveByPlayer(MoveOrder order) override;  // he leaves his work, and looks for some again when he is there
    bool IsObeying() const { return obeying.Running(); }

    // Digging.
    engine::Ref<Cave> SelectedCave, CraftCaveFinding;  // that his player has chosen for him; that he has found himself
    Cave* CurrentCave() const;                         // none
    void DigIn(Cave& cave);                            // as his player wishes
    engine::Task<bool> MoveToCave();
    engine::Task<bool> OutFromCave();  // true where there is none, too
    void HideWorker(bool isHide);      // nobody sees or attacks him inside
    bool IsHiding() const { return isHiding; }
    void TryDecrementCountWorker();                // leaves his place there to others
    void ClearAllCaves();                          // and knows of none any more
    std::int64_t CraftGold() const;                // that he can carry
    float TimeCraft() const { return timeCraft; }  // seconds, for as much
    std::int64_t Bag = 0;                          // gold that he carries now
    void StoreGold();                              // all of it

    // Building.
    bool IsFree() const { return !currBuild && !isAtCaveDoor; }
    void StartToMoveToBuild(PlaceForBuildWorker& site, const ModelSpawnMapObject& house);
    void StopBuild();
    const ModelSpawnMapObject* CurrBuild() const { return currBuild; }  // none
    PlaceForBuildWorker* TargetBuild() const { return targetBuild.Get(); }
    bool CommandBuild = false;  // he has not set out yet
    void PlaySoundBuild() const;

    // What his hands hold, as it ends the names of his clips.
    static constexpr std::string_view EmptyHands = "_1", MineHands = "_2", HammerHands = "_3", KnifeHands = "_4",
                                      ToCastle = "_5_1", ToCave = "_5_2", DeathWithGold = "_5";
    // On his way.
    enum class Trip { None, FirstToCave, ToCave, ToCastle };
    void SetTrip(Trip next);
    Trip CurrentTrip() const { return trip; }
    void ShowBuild(const ModelSpawnMapObject* house);  // he builds it at another device; none
    engine::Ref<StateUnit> stateUnit;                  // the sign above him; may be missing
    engine::Event<> onUpdateState;                     // his looks have changed

    std::string NameWithState(std::string_view name) const override;
    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    void OnInitComplete() override;

private:
    engine::Task<> Obey(MoveOrder order);
    void ChangeHands();  // shows what they hold now

    std::vector<engine::Ref<engine::Object>> figure;  // what is seen of him
    engine::Asset<engine::SoundClip> storeSound;
    engine::TaskHandle obeying;
    const ModelSpawnMapObject* currBuild = nullptr;
    engine::Ref<PlaceForBuildWorker> targetBuild;
    engine::Ref<Cave> calledFrom;  // the mine that he left to build
    std::int64_t craftGold = 0;
    float timeCraft = 0;
    Trip trip = Trip::None;
    bool isHiding = false;
    bool isAtCaveDoor = false;  // between it and the inside
};

}  // namespace game
