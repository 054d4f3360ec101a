/*
 * Shows a card's count of news on a badge and tells listeners when the count changes. Zero hides
 * the badge.
 */
#include "framework/clans/panels/cards/CardActivityMark.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"

namespace framework {

void CardActivityMark::Describe(engine::Archive& archive) {
    archive.Needs("Badge", mark).Finds("Badge/Amount", counter);
}

void CardActivityMark::SetEventsCount(int count) {
    // The exchange stores the new count and gives back the old one. An equal count ends here,
    // without a redraw or an event. Going from 12 to 15 raises the event, though the text stays
    // "!".
    if (std::exchange(eventsCount, count) == count)
        return;
    UpdateView();
    onActivityChange.Raise();
}

void CardActivityMark::UpdateView() {
    constexpr int tooMany = 10;
    mark->SetActive(MarkActive());
    if (counter)
        counter->text = eventsCount >= tooMany ? "!" : std::to_string(eventsCount);
}

}  // namespace framework
