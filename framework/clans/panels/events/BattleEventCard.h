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
    CountDown,   // to the next battle
    WaitBattle,  // it should have begun
    InBattle,
    EndingBattle,  // it is over, and the final ranking still to come
    EndBattle,     // a prize waits
    Close          // nothing is left to tell
};

// The clan battle in one line: when it begins, how the clan stands, and that a prize waits. A touch opens its page.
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
    std::int64_t synchronizeTimer = 0;  // seconds until it is looked at again
};

}  // namespace framework
