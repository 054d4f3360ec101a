#pragma once

#include <vector>

#include "engine/objects/Component.h"

namespace engine {
class Button;
class LineLayout;
class ScrollView;
class UiRect;
}  // namespace engine

namespace framework {
class BaseCard;
class CardActivityMark;
class FragmentsSystem;

// If a card beyond an edge has news, a button at that edge scrolls to it.
class CardsListController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Inject(framework::FragmentsSystem* system) { fragmentsSystem = system; }  // call it before OnStart
    void OnCardAdded(const std::vector<BaseCard*>& added);
    void UpdateCards();

    void MovePreviousItem() { MoveToIndex(prevIndex); }
    void MoveNextItem() { MoveToIndex(nextIndex); }

    engine::Ref<engine::Button> movePrevButton, moveNextButton;
    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<engine::LineLayout> contentGroup;

private:
    void Take(BaseCard& card);
    void FullCheckMoveButtons();
    void MoveToIndex(int index);
    // -1: left of the visible part, 1: right of it, 0: at least partly visible
    int SideOf(const CardActivityMark& mark) const;

    framework::FragmentsSystem* fragmentsSystem = nullptr;
    std::vector<engine::Ref<BaseCard>> cards;
    std::vector<engine::Ref<CardActivityMark>> marks;  // from left to right
    // The nearest cards with news beyond the edges, as indices of `marks`; -1 if there is none.
    int prevIndex = -1, nextIndex = -1;
};

}  // namespace framework
