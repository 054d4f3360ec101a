#pragma once

#include <cstdint>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace framework {

// A clan's row in a ranking. Belongs on the same object as a ClanBlockViewController.
class ClanCellController : public engine::Component {
public:
    struct Entry {
        ClanPtr clan;
        std::int64_t place = 0;
        double score = 0;
        bool isUserClan = false, canJoin = false;
        bool isFound = false;  // true: a search result or a recommendation, which shows the clan's place in the world
    };

    void Describe(engine::Archive& archive) override;
    void Show(const Entry& entry);

private:
    engine::Ref<engine::Object> selected, world;
};

}  // namespace framework
