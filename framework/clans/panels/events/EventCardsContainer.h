#pragma once

#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "framework/uikit/HasNews.h"

namespace framework {
class ErrorController;
class EventCard;

// Where a panel has room for one card, about what happens in the clan. Its errors wait while the panel shows its own.
class EventCardsContainer : public engine::Component, public HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    int News() const override;  // prizes that wait

    void Inject(ErrorController& error);  // of the panel
    void BlockErrors() { isErrorsBlocked = true; }
    void UnblockErrors();

    bool IsCurrentCard(const EventCard& one) const { return card == &one; }
    void DestroyCurrentCard();

private:
    void CheckCard();
    void OnError(const foundation::Block<>& repeat);

    engine::Ref<engine::Object> before;  // the card stands behind this one
    engine::Ref<EventCard> card;
    engine::Ref<ErrorController> errorController;
    bool isErrorsBlocked = false;
};

}  // namespace framework
