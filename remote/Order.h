#pragma once

#include <string>

#include "remote/Command.h"

namespace remote {

// A question that costs its player something carries a number of its own, "order_id", and is carried out once: who
// sends it again hears the same answer. Who has heard none asks whether it was done. If it was not, it never will be.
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
