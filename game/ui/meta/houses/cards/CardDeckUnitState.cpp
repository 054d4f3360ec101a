#include "game/ui/meta/houses/cards/CardDeckUnitState.h"

#include <algorithm>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "game/goods/CurrencyController.h"
#include "game/ui/kit/PriceButtonView.h"
#include "game/ui/meta/houses/cards/CardDeckUnit.h"
#include "game/ui/meta/houses/cards/CardState.h"

namespace game {

using engine::UiRect;

namespace {

constexpr float unfolds = 0.12f, folded = 232;

}  // namespace

void CardDeckUnitState::Describe(engine::Archive& archive) {
    archive.Needs("Card", card)
        .Needs("Card/Face", face)
        .Needs("Select", selectState)
        .Needs("Buttons", buttonsContainer);
    archive.Needs("Buttons/Update", updateButton).Needs("Buttons/Get", getButton).Needs("Buttons/Info", viewInfoButton);
    archive.Needs("Buttons/Use", selectButton).Needs("Buttons/Remove", removeButton);
    archive.Needs("Buttons/Update", updatePrice).Needs("Buttons/Get", getPrice)("besideDeck", besideDeck);
}

void CardDeckUnitState::OnStart() {
    face->onClick.Connect(this, [this] { onClose.Raise(); });
    for (const auto& button : {updateButton, getButton, viewInfoButton})
        button->onClick.Connect(this, [this] { onInfo.Raise(); });
    selectButton->onClick.Connect(this, [this] { onSelect.Raise(); });
    removeButton->onClick.Connect(this, [this] { onRemove.Raise(); });
}

void CardDeckUnitState::Raise(const ModelSpawnMapObject& next, engine::Vec3 place) {
    unit = &next;
    Owner()->SetActive(true);
    engine::StopTweens(Owner()->Get<UiRect>());
    Owner()->SetPosition(place);
    card->Show({.unit = unit});
    selectState->Owner()->SetActive(false);
}

void CardDeckUnitState::Unfold(bool canSelect, bool canRemove) {
    const CardState state(*unit);
    const Purchase next = state.NextStep();
    const bool hasCards = next.refusal.empty();
    updateButton->Owner()->SetActive(state.IsOpen() && hasCards);
    getButton->Owner()->SetActive(!state.IsOpen() && hasCards);
    viewInfoButton->Owner()->SetActive(!hasCards);
    selectButton->Owner()->SetActive(canSelect);
    removeButton->Owner()->SetActive(canRemove);
    if (hasCards)
        for (const auto& price : {updatePrice, getPrice}) {
            price->SetPrice(next.prices.front().amount);
            price->NotEnoughMoney(next.prices.front().Missing() > 0);
        }
    selectState->Owner()->SetActive(true);
    selectState->sizeDelta.y = folded;
    engine::Canvas::UpdateAll();
    const float buttons = buttonsContainer->Size().y;
    engine::Animate(selectState.Get(), unfolds, [panel = selectState.Get(), buttons](float share) {
        panel->sizeDelta.y = folded + buttons * share;
    }).RealTime();
    // Moves the card so far that its buttons don't lie below the window's edge or over the deck.
    auto* body = Owner()->Get<UiRect>();
    const engine::Vec2 place{canRemove ? besideDeck : body->position.x, std::max(body->position.y, buttons)};
    engine::Animate(body, &UiRect::position, place, unfolds).RealTime();
}

void CardDeckUnitState::Fold() { selectState->Owner()->SetActive(false); }

void CardDeckUnitState::FlyTo(engine::Vec3 place, std::function<void()> then) {
    Fold();
    auto* body = Owner()->Get<UiRect>();
    const engine::Vec3 now = Owner()->Position();
    Owner()->SetPosition(place);
    const engine::Vec2 to = body->position;
    Owner()->SetPosition(now);
    engine::StopTweens(body);
    engine::Animate(body, &UiRect::position, to, 0.3f).RealTime().OnDone(std::move(then));
}

const UiRect& CardDeckUnitState::Face() const { return *card->Owner()->Get<UiRect>(); }

}  // namespace game
