#include "remote/Saves.h"

#include <string_view>

namespace remote {

static constexpr std::string_view own = "save_id";

bool IsOwnCopy(const std::string& name) { return name.starts_with(own); }

void ProveOwner(Form& form, const std::string& name) {
    constexpr std::size_t unguessable = 16, longest = 100;
    if (IsOwnCopy(name)) {
        const std::string owner = name.substr(own.size(), name.find('_', own.size()) - own.size());
        form.Prove(Player(owner));
    } else {
        form.Demand(name.size() >= unguessable && name.size() <= longest,
                    "a save's name has 16 to 100 letters, or others would guess it");
    }
}

}  // namespace remote
