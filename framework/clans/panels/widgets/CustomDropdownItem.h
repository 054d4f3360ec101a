#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {

// Beside a Button: a line of a list from which one thing, or several, can be chosen.
class CustomDropdownItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetData(const std::string& text, bool radioButton, int id);  // radioButton: one of several
    void SetButtonActive(bool active);
    int Id() const { return id; }

    engine::Event<int> OnClicked;

private:
    engine::Ref<engine::Text> optionText;
    engine::Ref<engine::Object> radioButtonObject, boxButtonObject, radioOn, boxOn;
    int id = 0;
};

}  // namespace framework
