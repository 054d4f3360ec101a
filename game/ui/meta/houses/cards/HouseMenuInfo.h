#pragma once

#include <functional>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "game/ui/meta/houses/cards/ParamItem.h"

namespace engine {
class Text;
}

namespace framework {
class Rows;
}

namespace game {
class CardProgress;
class ModelSpawnMapObject;
class PlayParticle;
class PriceButton;
class RareTypeBadge;
class SpineMenuLoader;
enum class UpgradableParam;

// The page about one unit or tower.
class HouseMenuInfo : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    // Adds a row for one of the values. The row is hidden while the value is 0, like the damage of units that never
    // attack.
    void AddParamItem(const char* paramName, UpgradableParam key, const char* icon, bool percentActive);
    void LoadUnitInfo(const ModelSpawnMapObject& unit);

    // How much a value gains in battle: deltaValueForAge through upgrades there, perkValue through the library's perks.
    using FuncParamItem = std::function<float(UpgradableParam key, float value)>;
    FuncParamItem deltaValueForAge, perkValue;

private:
    struct Row {
        const char* name;
        UpgradableParam key;
        const char* icon;
        bool percentActive;
    };

    void ShowAbilities();
    void UpdateProgress();
    void UpdateView();
    void Celebrate() const;
    float ValueOf(UpgradableParam key) const;  // the unit's own value at its current level
    std::vector<ParamItem::Param> Params() const;
    ParamItem::Param ParamOf(const Row& row, float own) const;

    const ModelSpawnMapObject* selectUnit = nullptr;
    std::vector<Row> paramItems;
    std::vector<ParamItem::Param> shown;
    engine::Ref<RareTypeBadge> rareTypeBadge;
    engine::Ref<CardProgress> bigCardProgress;
    engine::Ref<engine::Text> nameUnit, descUnit, upgradeText, textLockButton;
    engine::Ref<SpineMenuLoader> figure;
    engine::Ref<engine::Object> level, effectParam, targetParam, noCardsPlug;
    engine::Ref<framework::Rows> params, effects, targets;
    engine::Ref<PriceButton> upgradeButton;
    engine::Ref<PlayParticle> sparks;
};

}  // namespace game
