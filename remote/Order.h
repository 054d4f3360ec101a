#pragma once

#include <string>

#include "remote/Command.h"

namespace remote {

// A command that costs the player something has a number of its own, "order_id", and is carried out only once, however
// often it is sent. A game that has received no answer asks with FindOrder whether the order was carried out. If it
// wasn't, the services refuse it from then on.
template <const Service& to>
struct FindOrder : Command<to, "order/done", Flag<"done">> {
    void Describe(Form& form) {
        form("id", id)("player_id", playerId);
        form.Need(id);
        form.Sign(Player(playerId));
    }

    std::string id, playerId;
};

}  // namespace remote
