#include "game/map/sight/SmallMapMark.h"

#include "engine/base/Singles.h"
#include "engine/picture/Sprite.h"

namespace game {

struct SmallMapMark::List {
    std::vector<const SmallMapMark*> marks;
};

void SmallMapMark::Describe(engine::Archive& archive) {
    archive("sprite", sprite)("size", size)("isAboveFog", isAboveFog);
}

void SmallMapMark::OnEnable() { engine::Singles::Now().Of<List>().marks.push_back(this); }
void SmallMapMark::OnDisable() { std::erase(engine::Singles::Now().Of<List>().marks, this); }

const std::vector<const SmallMapMark*>& SmallMapMark::All() { return engine::Singles::Now().Of<List>().marks; }

}  // namespace game
