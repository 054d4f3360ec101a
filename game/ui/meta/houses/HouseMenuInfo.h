/*
 * Declares the panel about one unit or tower. The widgets are only named in references, so forward
 * declarations do for them, while ParamItem.h is needed in full because a nested type such as
 * ParamItem::Param cannot be declared ahead.
 */
#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "game/ui/meta/houses/ParamItem.h"

namespace engine {
class Image;
class SoundClip;
class Text;
}  // namespace engine

namespace framework {
class Rows;
}

namespace game {
class ModelSpawnMapObject;
class PlayParticle;
class PriceButton;
class SpineMenuLoader;

// All about one unit or tower: what it can do, and the way to its next level.
class HouseMenuInfo : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    // Keeps a pointer to the unit, which must outlive its display here.
    void LoadUnitInfo(const ModelSpawnMapObject& unit);

private:
    void ShowAbilities();
    void ShowLevel();
    void Celebrate() const;  // a new level
    std::vector<ParamItem::Param> Params() const;

    const ModelSpawnMapObject* selectUnit = nullptr;
    // The rows as last built, kept so that a purchase can tell which values have changed.
    std::vector<ParamItem::Param> shown;
    engine::Ref<engine::Text> nameUnit, descUnit, rareTypeText, levelText, textCards, upgradeText, textLockButton;
    engine::Ref<engine::Image> ageIcon, fillImg;
    engine::Ref<SpineMenuLoader> figure;
    engine::Ref<engine::Object> effectParam, noCardsPlug;
    engine::Ref<framework::Rows> params, effects, targets;
    engine::Ref<PriceButton> upgradeButton;
    engine::Ref<PlayParticle> sparks;
    engine::Asset<engine::SoundClip> upgradeSound;
};

}  // namespace game
