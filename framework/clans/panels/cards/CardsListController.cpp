/*
 * Keeps a horizontal strip of cards and offers buttons for news outside its visible part.
 * OnCardAdded collects the cards' marks in strip order and recomputes both buttons, as do
 * scrolling and a change of any mark. A click hands the index found there to MoveToIndex, so the
 * indices fit only the present order of `marks`.
 */
#include "framework/clans/panels/cards/CardsListController.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "framework/clans/panels/cards/CardActivityMark.h"
#include "framework/clans/panels/cards/Cards.h"

namespace framework {

using engine::UiRect;

void CardsListController::Describe(engine::Archive& archive) {
    archive.Needs("Previous", movePrevButton).Needs("Next", moveNextButton).Needs("List", scroll);
    archive.Needs("Content", contentGroup);
}

void CardsListController::OnStart() {
    scroll->onChanged.Connect(this, [this](engine::Vec2) { FullCheckMoveButtons(); });
    movePrevButton->onClick.Connect(this, &CardsListController::MovePreviousItem);
    moveNextButton->onClick.Connect(this, &CardsListController::MoveNextItem);
    OnCardAdded(Owner()->GetBelow<BaseCard>());
}

void CardsListController::Take(BaseCard& card) {
    // The same card may be passed again; a second entry would also connect its mark twice.
    if (std::ranges::count(cards, engine::Ref(&card)))
        return;
    card.Inject(fragmentsSystem);
    cards.emplace_back(&card);
    if (CardActivityMark* mark = card.Mark()) {
        marks.emplace_back(mark);
        mark->onActivityChange.Connect(this, &CardsListController::FullCheckMoveButtons);
    }
}

void CardsListController::OnCardAdded(const std::vector<BaseCard*>& added) {
    for (BaseCard* card : added)
        Take(*card);
    // Null marks must go first, because the sort dereferences each one.
    std::erase(marks, nullptr);
    std::ranges::sort(marks, {}, [](const auto& mark) { return mark->Owner()->Index(); });
    FullCheckMoveButtons();
}

void CardsListController::UpdateCards() {
    for (const auto& card : cards)
        if (card && card->Owner()->IsActive())
            card->CheckForUpdates();
}

int CardsListController::SideOf(const CardActivityMark& mark) const {
    const UiRect& card = *UiRect::Of(*mark.Owner());
    // Content at -500, a card at 300, pivot 0.5 and width 200 give left = -300; the right edge is
    // then at -100, so the result is -1.
    const float left = scroll->content->position.x + card.position.x - card.pivot.x * card.Size().x;
    const float window = UiRect::Of(*scroll->viewport->Owner())->Size().x;
    return left + card.Size().x < 0 ? -1 : left > window ? 1 : 0;
}

void CardsListController::FullCheckMoveButtons() {
    prevIndex = nextIndex = -1;
    for (int i = 0; i < static_cast<int>(marks.size()); ++i) {
        const CardActivityMark* mark = marks[static_cast<std::size_t>(i)].Get();
        if (!mark || !mark->MarkActive() || !mark->Owner()->IsActive())
            continue;
        const int side = SideOf(*mark);
        // Marks run from left to right, so the last hit on the left and the first on the right are
        // the nearest.
        if (side < 0)
            prevIndex = i;
        else if (side > 0 && nextIndex < 0)
            nextIndex = i;
    }
    movePrevButton->Owner()->SetActive(prevIndex >= 0);
    moveNextButton->Owner()->SetActive(nextIndex >= 0);
}

void CardsListController::MoveToIndex(int index) {
    // An index of -1 means no target, and a mark may have vanished since the last check.
    if (index < 0 || index >= static_cast<int>(marks.size()) || !marks[static_cast<std::size_t>(index)])
        return FullCheckMoveButtons();
    UiRect& content = *scroll->content;
    const UiRect& card = *UiRect::Of(*marks[static_cast<std::size_t>(index)]->Owner());
    const float window = UiRect::Of(*scroll->viewport->Owner())->Size().x;
    // Puts the card's left edge half a spacing inside the window: 100 - 300 + 10 = -190 for pivot
    // 0.5, width 200, position 300 and spacing 20.
    const float wanted = card.pivot.x * card.Size().x - card.position.x + contentGroup->spacing / 2;
    // Leaves no gap at the ends: window 600 and content 1000 allow -400 to 0. Content narrower
    // than the window stays at 0.
    const float x = std::min(0.f, std::max(window - content.Size().x, wanted));
    engine::StopTweens(&content);
    scroll->Stop();
    engine::Animate(&content, &UiRect::position, {x, content.position.y}, 0.2f).RealTime();
}

}  // namespace framework
