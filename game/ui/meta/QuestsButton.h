#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

// The menu's button for the quests, with the number of rewards to collect, and a chest if one can be opened. Hidden in
// a game without quests.
class QuestsButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void OpenQuestsPanel();
    void UpdateView();

private:
    engine::Ref<engine::Text> text;
    engine::Ref<engine::Object> container, chestMark;
};

}  // namespace game
