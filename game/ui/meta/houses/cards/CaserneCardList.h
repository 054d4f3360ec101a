#pragma once

#include "game/data/units/InfoUnit.h"
#include "game/ui/meta/houses/cards/CardList.h"

namespace engine {
class Text;
}

namespace game {

class CaserneCardList : public CardList {
public:
    CaserneCardList() : CardList(CategorySpawnObject::Units) {}

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void SelectCategory(TypeSelectedIcon typeSelectedIcon);  // None shows all classes

protected:
    bool ConditionCardList(const ModelSpawnMapObject& card) const override;
    void ComeIntoView(const ModelSpawnMapObject& card) override;
    void ShowCards() override;

private:
    TypeSelectedIcon currentCategory = TypeSelectedIcon::None;
    engine::Ref<framework::Rows> filters;
    engine::Ref<engine::Text> notAvailableUnitsText;
};

}  // namespace game
