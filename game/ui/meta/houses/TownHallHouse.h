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

// The castle from within: its level and strengths, which gold makes better, and what each of its ages brings in battle.
class TownHallHouse : public engine::Component, public framework::HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    int News() const override;  // what can be upgraded now

private:
    void UpdateLevelCastle();
    void ShowLockButton(const std::string& lockText);  // in place of the upgrade; empty: nothing is in its way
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
