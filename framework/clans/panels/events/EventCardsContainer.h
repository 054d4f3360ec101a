#pragma once

#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "framework/uikit/HasNews.h"

namespace framework {
class ErrorController;
class EventCard;

// The place for a card about the clan's current event. The card's errors wait until the panel has loaded its own data.
class EventCardsContainer : public engine::Component, public HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    int News() const override;

    void Inject(ErrorController& error);
    void BlockErrors() { isErrorsBlocked = true; }
    void UnblockErrors();

    bool IsCurrentCard(const EventCard& one) const { return card == &one; }
    void DestroyCurrentCard();

private:
    void CheckCard();
    void OnError(const foundation::Block<>& repeat);

    engine::Ref<engine::Object> before;  // the card is placed after this object
    engine::Ref<EventCard> card;
    engine::Ref<ErrorController> errorController;
    bool isErrorsBlocked = false;
};

}  // namespace framework
