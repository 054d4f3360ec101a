#pragma once

#include <cstdint>
#include <string>

#include "framework/clans/panels/events/EventCard.h"

namespace engine {
class Text;
}

namespace framework {
class BattleEvent;

enum class CardState {
    Undefined,
    CountDown,
    WaitBattle,  // the battle should have begun, but the service hasn't said so yet
    InBattle,
    EndingBattle,  // the battle is over, but the final ranking isn't known yet
    EndBattle,     // the player can take a prize
    Close          // there is nothing to show, so the card closes
};

class BattleEventCard : public EventCard {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void ExternalCheck() override { OnEventSynchronized(); }
    bool UpdateCardWithEvent(ClanEvent* event) override;

    void OpenBattle();
    CardState State() const { return state; }

private:
    CardState DetectNewState() const;
    void OnTick();
    void OnEventSynchronized();
    void ShowState();
    std::string Line() const;

    engine::Ref<engine::Text> line;
    engine::Ref<engine::Object> badge;
    engine::Ref<BattleEvent> battleEvent;
    CardState state = CardState::Undefined;
    std::int64_t synchronizeTimer = 0;  // seconds until the battle's state is loaded again
};

}  // namespace framework
