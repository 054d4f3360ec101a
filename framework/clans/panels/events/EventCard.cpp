/*
 * Lets a card remove itself, whether or not a container holds it.
 */
#include "framework/clans/panels/events/EventCard.h"

#include "engine/objects/Instantiate.h"
#include "framework/clans/panels/events/EventCardsContainer.h"

namespace framework {

void EventCard::Inject(EventCardsContainer& container) { cardsContainer = &container; }

void EventCard::DestroyCard() {
    // The container must clear its own reference too, so it destroys its current card itself.
    if (cardsContainer && cardsContainer->IsCurrentCard(*this))
        cardsContainer->DestroyCurrentCard();
    else
        engine::Destroy(Owner());
}

}  // namespace framework
