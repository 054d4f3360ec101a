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

// A strip of cards. While something waits on a card beyond an edge, a button there leads to it.
class CardsListController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Inject(framework::FragmentsSystem* system) { fragmentsSystem = system; }  // before it starts
    void OnCardAdded(const std::vector<BaseCard*>& added);
    void UpdateCards();  // what waits behind them may have changed

    void MovePreviousItem() { MoveToIndex(prevIndex); }
    void MoveNextItem() { MoveToIndex(nextIndex); }

    engine::Ref<engine::Button> movePrevButton, moveNextButton;
    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<engine::LineLayout> contentGroup;

private:
    void Take(BaseCard& card);
    void FullCheckMoveButtons();
    void MoveToIndex(int index);
    int SideOf(const CardActivityMark& mark) const;  // -1 before the window, 1 behind it, 0: it can be seen, in part

    framework::FragmentsSystem* fragmentsSystem = nullptr;
    std::vector<engine::Ref<BaseCard>> cards;
    std::vector<engine::Ref<CardActivityMark>> marks;  // from left to right
    int prevIndex = -1, nextIndex = -1;                // the nearest that wait beyond the edges
};

}  // namespace framework
