#pragma once

#include <cstdint>

#include "engine/base/Numbers.h"
#include "game/map/places/PlaceForBuildWorker.h"

namespace engine {
class Text;
}

namespace game {
class Cave;

// A place with gold. Workers build a cave on it, and dig until no gold is left. When all gold of the map is gone,
// sudden death begins: the castles lose hit points every second.
class PlaceForCave : public PlaceForBuildWorker {
public:
    void Describe(engine::Archive& archive) override;

    // Index in the caves_capacity of the battle's record (castles.json), which says how much gold the place has.
    int idCapacity = 0;
    bool IsBuildAllowed() const override { return currentCapacity > 0; }
    std::int64_t CurrentCapacity() const { return currentCapacity; }
    std::int64_t MaxCapacity() const { return maxCapacity; }
    static bool IsAnyFree(const MapController& map);
    void OnDecrementGold(std::int64_t gold);
    engine::Ref<engine::Object> highlight;
    void EnableUI() { ShowUI(true); }  // shows how much gold is left
    void DisableUI() { ShowUI(false); }
    void SetYBlockCapacity(float height);

    bool CanMoveToThisPlace() const override { return true; }
    void MessagesReceiver(const IGameMessage& message) override;
    void MouseDown() override;

protected:
    void OnInitComplete() override;
    void OnBuild(MapObject& bindObject) override;
    void OnBuildDestroy() override;
    void OnCancelBuild() override;
    void ShowWork(std::string_view clip, float pace) override;
    void HighlightPlace(const HighLightPlaceToBuildMsg& message) override;

private:
    void UpdateCapacityIndicators();
    void ShowUI(bool isShow);
    void CheckSuddenDeath() const;
    void ShowZone(bool isShow, float radius);

    engine::Ref<engine::SpriteView> fillCapacity, buildWarehouseZone;
    engine::Ref<engine::Text> textCapacity;
    engine::Ref<engine::Object> blockCapacity;  // the parent of fillCapacity and textCapacity; a cave moves it up
    engine::Ref<Cave> buildedCave;
    std::int64_t maxCapacity = 0, currentCapacity = 0;
    bool isShowBuildWarehouseZone = false;
};

}  // namespace game
