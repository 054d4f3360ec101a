#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class Text;
class UiRect;
}  // namespace engine

namespace framework {
class TimeQuestBlock;

class QuestBlockTimerController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override { UpdateView(); }

    void SetData(std::shared_ptr<const TimeQuestBlock> block);

private:
    void UpdateView();
    void SetTopOffset();

    // The list below the timer; without a timer, it also takes the timer's space. Null: the list keeps its size.
    engine::Ref<engine::UiRect> list;

    engine::Ref<engine::Text> timeHeader, nextHeader;
    engine::Ref<engine::Object> defaultContainer, allCompletedContainer;
    std::shared_ptr<const TimeQuestBlock> timeBlock;
};

}  // namespace framework
