#include "game/ui/battle/MapTargetIronUI.h"

#include <utility>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"

namespace game {

void MapTargetIronUI::Describe(engine::Archive& archive) {
    MapTargetUI::Describe(archive);
    archive("leftPlayerIronText", leftPlayerIronText)("rightPlayerIronText", rightPlayerIronText);
}

void MapTargetIronUI::SetIronText(std::string left, std::string right) {
    if (leftPlayerIronText)
        leftPlayerIronText->text = std::move(left);
    if (rightPlayerIronText)
        rightPlayerIronText->text = std::move(right);
}

}  // namespace game
