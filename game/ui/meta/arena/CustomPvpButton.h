/*
 * The PvP button for duels, usable while the player is in the network lobby.
 */
#pragma once

#include "game/ui/meta/arena/PvPButton.h"

namespace game {

class CustomPvpButton : public PvPButton {
public:
    static constexpr const char* PvPTxt = "PvP";
    static constexpr const char* DotsTxt = "..";

    void OnClick() override;
    void UpdateState(bool inLobby) override;
};

}  // namespace game
