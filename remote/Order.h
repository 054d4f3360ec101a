#pragma once

#include <string>

#include "remote/Command.h"

namespace remote {

// A question that costs its player crystals carries a number of its own, "order_id". Who has heard no answer asks
// whether it was done.
template <const Service& to>
struct FindOrder : Command<to, "order/done", Flag<"done">> {
    void Describe(Form& form) {
        form("id", id);
        form.Sign(id);
    }

    std::string id;
};

}  // namespace remote
