#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace framework {
class ClanEvent;
class EventCardsContainer;

class EventCard : public engine::Component {
public:
    void Inject(EventCardsContainer& container);
    void DestroyCard();

    virtual void ExternalCheck() = 0;  // called when errors may be shown again; shows the one that was held back
    // Returns false if this card must be removed, because its event is over or needs another card.
    virtual bool UpdateCardWithEvent(ClanEvent* event) = 0;
    engine::Event<const foundation::Block<>&> OnError;  // the argument tries the failed step again

protected:
    void ShowError(const foundation::Block<>& repeat) { OnError.Raise(repeat); }

private:
    engine::Ref<EventCardsContainer> cardsContainer;
};

}  // namespace framework
