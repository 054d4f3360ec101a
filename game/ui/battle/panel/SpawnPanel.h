#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Archive.h"
#include "game/data/units/ModelMapObject.h"
#include "game/ui/battle/BattlePart.h"

namespace engine {
class UiRect;
struct Sprite;
}  // namespace engine

namespace game {
class BlockSelectCategoriesButtonsMsg;
class ButtonSelectAllUnit;
class ButtonSelectCategorySpawn;
class CastleUpdateButton;
class LimitUnitViewer;
class SpawnerSlot;
class ToSpawnPanel;
enum class CategorySpawnObject;
enum class ToSpawnPosition;

// Where the player spends his gold in a battle: cards for units, for buildings and for the castle, one category at a
// time. While it is closed, the selected squads are shown in its place.
class SpawnPanel : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    void SelectCategory(SlotCategory category);
    void DeselectAll();                            // closes it
    static void CancelSelect(bool isDeselectAll);  // true: no card is chosen any more
    void SelectAllUnit();
    void BlockSwitchCategories(bool isBlock);
    std::optional<SlotCategory> Category() const { return category; }  // none: it is closed

    const std::vector<SpawnerSlot*>& Slots() const { return addedSlots; }
    ToSpawnPosition CurrentSpawnPosition() const;
    std::shared_ptr<const engine::Sprite> GetSpriteOfCategory(CategorySpawnObject category) const;

    std::vector<ButtonSelectCategorySpawn*> buttonsMain;

protected:
    void OnBattle() override;

private:
    void CreateSlots();
    bool IsInDeck(const ModelMapObject& model) const;
    bool HasCards(SlotCategory of) const;  // some battles sell nothing
    void Press(const ButtonSelectCategorySpawn& button);
    void ShowCategory(std::optional<SlotCategory> next);
    void OnBlock(const BlockSelectCategoriesButtonsMsg& message);
    engine::Task<> ShowUpgradeAvailable();

    engine::Ref<SpawnerSlot> unitCard, buildingCard, upgradeCard;  // what cards are copies of
    engine::Ref<engine::UiRect> panel;
    engine::Ref<engine::Object> content, unitsButtons, iconUpgradeAvailable;
    engine::Ref<CastleUpdateButton> castleUpdateButton;
    engine::Ref<ToSpawnPanel> toSpawnPanel;
    engine::Ref<LimitUnitViewer> limitUnitViewer;
    engine::Ref<ButtonSelectAllUnit> buttonSelectAllUnit;

    std::vector<SpawnerSlot*> addedSlots;  // as they are shown
    bool isStale = true;                   // something has happened that the cards do not show yet
    foundation::BigInteger gold;           // with which they reckon
    std::optional<SlotCategory> category;
};

}  // namespace game
