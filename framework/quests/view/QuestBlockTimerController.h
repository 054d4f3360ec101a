#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class Text;
class UiRect;
}  // namespace engine

namespace framework {
class TimeQuestBlock;

// How long the quests of a day or a week can still be done; who has done them all sees when the next ones come.
class QuestBlockTimerController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override { UpdateView(); }

    void SetData(std::shared_ptr<const TimeQuestBlock> block);

private:
    void UpdateView();
    void SetTopOffset();

    engine::Ref<engine::UiRect> list;  // takes the timer's room while there is none; where it stands beside, nothing

    engine::Ref<engine::Text> timeHeader, nextHeader;
    engine::Ref<engine::Object> defaultContainer, allCompletedContainer;
    std::shared_ptr<const TimeQuestBlock> timeBlock;
};

}  // namespace framework
