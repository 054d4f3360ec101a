/*
 * Shows one of the saves that the player can choose between: its age, its last player and its
 * current look. Describe() binds the child objects by name, and the other methods write to them,
 * so the binding has to come first.
 */
#include "framework/save/alerts/SaveItem.h"

#include "engine/canvas/Text.h"
#include "engine/language/Format.h"
#include "engine/language/Times.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/DateUtils.h"

namespace framework {

void SaveItem::Describe(engine::Archive& archive) {
    archive.Needs("Face", face)
        .Needs("Time", time)
        .Needs("LastPlayed", lastPlayed)
        .Needs("Idle", idleState)
        .Needs("Selected", selectState);
    archive.Needs("Select", frame).Needs("Unselect", unselectState).Needs("Shadow", shadow);
}

void SaveItem::Show(std::int64_t seconds) {
    namespace DateUtils = foundation::DateUtils;
    const auto whole = static_cast<double>(seconds);
    // The remainders take out what the larger units already show: 1053060 seconds are 12 days, 292
    // % 24 = 4 hours and 17551 % 60 = 31 minutes.
    time->text = engine::Format(engine::TextTable::Get().Find("QNGC_DHM_FORMAT"),
                                {DateUtils::SecondsToFullDays(whole), DateUtils::SecondsToFullHours(whole) % 24,
                                 DateUtils::SecondsToFullMinutes(whole) % 60});
}

void SaveItem::Tell(const std::string& player, std::int64_t played) {
    lastPlayed->text = player;
    // A time of 0 means unknown and adds nothing. The separator is left out if there is no name
    // before it.
    if (played > 0)
        lastPlayed->text +=
            (player.empty() ? "" : ". ") +
            engine::TextTable::Get().Find("SAVES_LAST_PLAYED", {engine::TimeText(played, "yyyy-MM-dd HH:mm", true)});
}

void SaveItem::Show(Look look) {
    idleState->SetActive(look == Look::Idle);
    selectState->SetActive(look == Look::Selected);
    frame->SetActive(look == Look::Selected);
    unselectState->SetActive(look == Look::Unselected);
    // Only the item that wasn't chosen loses its shadow; it shows nothing but unselectState.
    shadow->SetActive(look != Look::Unselected);
}

}  // namespace framework
