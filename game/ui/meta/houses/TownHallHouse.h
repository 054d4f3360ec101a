#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/uikit/HasNews.h"

namespace engine {
class Text;
}

namespace framework {
class Rows;
}

namespace game {
class ModelMapObject;
class PriceButton;

// The town hall's window: the castle's level and strengths, and what each age offers in battle.
class TownHallHouse : public engine::Component, public framework::HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    int News() const override;

private:
    void UpdateLevelCastle();
    // shows the reason in place of the upgrade button; an empty text shows the button
    void ShowLockButton(const std::string& lockText);
    void CreateAges();
    void SelectAge(int ageNum);
    void ShowAlert(const ModelMapObject& model) const;
    static std::vector<const ModelMapObject*> CreateAvailableList(int ageNum);

    engine::Ref<framework::Rows> ages, tiles, params;
    engine::Ref<engine::Object> iconsCastle, lockButtonUpgrade;
    engine::Ref<engine::Text> countSlots, countWorkers, levelCastle, lockButtonUpgradeText;
    engine::Ref<PriceButton> upgradeButton;
    int currentAge = 0;
};

}  // namespace game
