/*
 * Adds a badge icon to the player's info panel and keeps it, so that later view updates can draw
 * it again.
 */
#pragma once

#include "engine/base/Archive.h"
#include "framework/clans/panels/PlayerInfoController.h"

namespace engine {
struct Sprite;
}

namespace framework {

class PlayerInfoBadgeController : public PlayerInfoController {
public:
    void SetData(engine::Asset<engine::Sprite> badge);
    void UpdateBadgeView() override;

private:
    engine::Asset<engine::Sprite> badgeIcon;
};

}  // namespace framework
