/*
 * Opens the quests panel, and shows on its button how many rewards wait and whether a chest can be
 * opened.
 */
#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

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
