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

// The panel in which the player spends his gold during a battle. It contains cards for units, for buildings and for the
// castle, and shows one of these categories at a time.
class SpawnPanel : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    void SelectCategory(SlotCategory category);
    void DeselectAll();  // closes the panel
    static void CancelSelect(bool isDeselectAll);
    void SelectAllUnit();
    void BlockSwitchCategories(bool isBlock);
    std::optional<SlotCategory> Category() const { return category; }  // empty while the panel is closed

    const std::vector<SpawnerSlot*>& Slots() const { return addedSlots; }
    ToSpawnPosition CurrentSpawnPosition() const;
    std::shared_ptr<const engine::Sprite> GetSpriteOfCategory(CategorySpawnObject category) const;

    std::vector<ButtonSelectCategorySpawn*> buttonsMain;

protected:
    void OnBattle() override;

private:
    void CreateSlots();
    bool IsInDeck(const ModelMapObject& model) const;
    bool HasCards(SlotCategory of) const;
    void Press(const ButtonSelectCategorySpawn& button);
    void ShowCategory(std::optional<SlotCategory> next);
    void OnBlock(const BlockSelectCategoriesButtonsMsg& message);
    engine::Task<> ShowUpgradeAvailable();

    engine::Ref<SpawnerSlot> unitCard, buildingCard, upgradeCard;
    engine::Ref<engine::UiRect> panel;
    engine::Ref<engine::Object> content, unitsButtons, iconUpgradeAvailable;
    engine::Ref<CastleUpdateButton> castleUpdateButton;
    engine::Ref<ToSpawnPanel> toSpawnPanel;
    engine::Ref<LimitUnitViewer> limitUnitViewer;
    engine::Ref<ButtonSelectAllUnit> buttonSelectAllUnit;

    std::vector<SpawnerSlot*> addedSlots;
    bool isStale = true;
    foundation::BigInteger gold;
    std::optional<SlotCategory> category;
};

}  // namespace game
