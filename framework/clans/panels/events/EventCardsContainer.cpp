/*
 * Keeps at most one card for the clan's current event. Each change of an event and each tick runs
 * CheckCard, which offers the event to the present card and replaces the card if it declines.
 * Errors of the card pass through OnError to the shared error panel, unless they are blocked.
 */
#include "framework/clans/panels/events/EventCardsContainer.h"

#include <utility>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/translations/TextTable.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/events/EventsCore.h"
#include "framework/clans/panels/ErrorController.h"
#include "framework/clans/panels/events/EventCard.h"
#include "framework/core/TimeModule.h"

namespace framework {

void EventCardsContainer::Describe(engine::Archive& archive) { archive("before", before); }

void EventCardsContainer::Inject(ErrorController& error) { errorController = &error; }

// An event may need a card just because time has passed, so this also checks with every tick of the clock.
void EventCardsContainer::OnStart() {
    auto* events = ClanCore::Get().Modules.Get<EventsCore>();
    if (!events)
        return;
    events->OnEventStateChanged.Connect(this, [this](EventType) { CheckCard(); });
    TimeModule::Instance().Ticked.Connect(this, [this](const ChronometerTick&) { CheckCard(); });
    CheckCard();
}

int EventCardsContainer::News() const {
    const ClanCore* core = ClanCore::Find();
    const auto* events = core ? core->Modules.Get<EventsCore>() : nullptr;
    // Adds two yes-or-no answers, so the result is 0, 1 or 2; with both prizes waiting it is 2.
    return events ? events->BattleEvent.CanTakeBattleReward() + events->BattleEvent.CanTakeTopReward() : 0;
}

void EventCardsContainer::CheckCard() {
    auto& events = *ClanCore::Get().Modules.Get<EventsCore>();
    ClanEvent* event = events.GetEventWithCard();
    if (!event && !card)
        return;
    // The card is asked even when the event is null, so that it can decline and be removed.
    if (card && card->UpdateCardWithEvent(event))
        return;
    DestroyCurrentCard();
    const auto look = events.GetCardTemplateForEvent(event);
    if (!look)
        return;
    engine::Object* made = engine::Instantiate(&look->Root(), Owner());
    if (before)
        made->SetIndex(before->Index() + 1);
    card = made->Get<EventCard>();
    card->Inject(*this);
    // Connected before the first update, because that update can already start loading and raise
    // an error.
    card->OnError.Connect(this, &EventCardsContainer::OnError);
    // The answer isn't used here; a card that declines at once is replaced by the next check.
    card->UpdateCardWithEvent(event);
}

void EventCardsContainer::DestroyCurrentCard() {
    // The field is emptied before the object is destroyed, so the old card no longer counts as
    // current.
    if (EventCard* old = std::exchange(card, nullptr).Get())
        engine::Destroy(old->Owner());
}

void EventCardsContainer::UnblockErrors() {
    if (std::exchange(isErrorsBlocked, false) && card)
        card->ExternalCheck();
}

void EventCardsContainer::OnError(const foundation::Block<>& repeat) {
    // A blocked error isn't stored; UnblockErrors asks the card to check again instead.
    if (isErrorsBlocked || !errorController)
        return;
    errorController->Show(engine::TextTable::Get().Find("CLANS_ERROR_COMMON_DESCRIPTION"),
                          [error = errorController, repeat] {
                              // Hidden before the retry, so that an error raised at once by the
                              // retry stays visible.
                              error->Hide();
                              repeat();
                          });
}

}  // namespace framework
