#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace framework {
class ClanEvent;
class EventCardsContainer;

// Tells of something that happens in the clan now, or soon.
class EventCard : public engine::Component {
public:
    void Inject(EventCardsContainer& container);
    void DestroyCard();

    virtual void ExternalCheck() = 0;                        // its errors may be shown again
    virtual bool UpdateCardWithEvent(ClanEvent* event) = 0;  // false: another card is needed
    engine::Event<const foundation::Block<>&> OnError;       // with what tries again

protected:
    void ShowError(const foundation::Block<>& repeat) { OnError.Raise(repeat); }

private:
    engine::Ref<EventCardsContainer> cardsContainer;
};

}  // namespace framework
