#pragma once

#include "game/data/ModelSpawnMapObject.h"
#include "game/ui/meta/houses/CardList.h"

namespace game {

class TowersCardList : public CardList {
public:
    TowersCardList() : CardList(CategorySpawnObject::Towers) {}
};

}  // namespace game
