#pragma once

#include "game/data/units/ModelSpawnMapObject.h"
#include "game/ui/meta/houses/cards/CardList.h"

namespace game {

class TowersCardList : public CardList {
public:
    TowersCardList() : CardList(CategorySpawnObject::Towers) {}
};

}  // namespace game
