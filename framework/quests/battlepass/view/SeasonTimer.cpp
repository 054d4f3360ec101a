/*
 * Writes the time left in a pass into a text on each update and announces the end once. Until
 * Follow has set a pass, OnUpdate does nothing.
 */
#include "framework/quests/battlepass/view/SeasonTimer.h"

#include <utility>

#include "engine/canvas/Text.h"
#include "engine/language/Format.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "foundation/DateUtils.h"
#include "framework/quests/battlepass/BattlePassInstance.h"

namespace framework {

void SeasonTimer::Describe(engine::Archive& archive) { archive.Needs("Time", time); }

void SeasonTimer::Follow(const BattlePassInstance& next) {
    pass = &next;
    // A pass that is already over when followed starts with isOver true, so onEnd isn't raised for
    // it.
    isOver = !next.GetBattlePassStarted();
    OnUpdate();
}

void SeasonTimer::OnUpdate() {
    if (!pass)
        return;
    const engine::TextTable& texts = engine::TextTable::Get();
    if (!pass->GetBattlePassStarted()) {
        time->text = texts.Find("BATTLE_PASS_ENDED");
        // exchange returns the old value, so only the first update after the end raises the event.
        if (!std::exchange(isOver, true))
            onEnd.Raise();
        return;
    }
    const auto left = static_cast<double>(pass->GetSecondsToEnd());
    time->text = engine::Format(foundation::DateUtils::BuildDDHHMMSSWithDaysPlaceholderFlexible(left),
                                {texts.Find("BATTLER_PASS_DAY_SHORT")});
}

}  // namespace framework
