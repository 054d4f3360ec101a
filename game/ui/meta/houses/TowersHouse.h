#pragma once

#include "engine/objects/Component.h"

namespace game {

// The house of the towers among those of the castle. It opens when the lessons are over: a pupil is told so, and from
// then on the town hall tells of towers, too.
class TowersHouse : public engine::Component {
public:
    static constexpr const char* isShown = "is_show_towers";

    void OnStart() override;
    void OnDestroy() override { LetOthersCome(); }

private:
    void OpenOnce();
    engine::Task<> TellOfTowers();
    void LetOthersCome();
};

}  // namespace game
