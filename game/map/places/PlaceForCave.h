#pragma once

#include <cstdint>

#include "engine/base/Numbers.h"
#include "game/map/places/PlaceForBuildWorker.h"

namespace engine {
class Text;
}

namespace game {
class Cave;

// Gold lies here: workers build a cave on it, and dig until nothing is left. With the last gold of the whole map sudden
// death begins.
class PlaceForCave : public PlaceForBuildWorker {
public:
    void Describe(engine::Archive& archive) override;

    int idCapacity = 0;  // which of the castle's caves_capacity it holds
    bool IsBuildAllowed() const override { return currentCapacity > 0; }
    std::int64_t CurrentCapacity() const { return currentCapacity; }
    std::int64_t MaxCapacity() const { return maxCapacity; }
    static bool IsAnyFree(const MapController& map);  // with gold, and nobody's cave on it
    void OnDecrementGold(std::int64_t gold);          // somebody has dug it out
    engine::Ref<engine::Object> highlight;
    void EnableUI() { ShowUI(true); }  // how much gold it has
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
    engine::Ref<engine::Object> blockCapacity;  // what holds both; higher while a cave stands
    engine::Ref<Cave> buildedCave;
    std::int64_t maxCapacity = 0, currentCapacity = 0;
    bool isShowBuildWarehouseZone = false;
};

}  // namespace game
