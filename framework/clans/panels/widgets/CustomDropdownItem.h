#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {

class CustomDropdownItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    // radioButton: only one such option can be chosen; otherwise the option has a box to tick.
    void SetData(const std::string& text, bool radioButton, int id);
    void SetButtonActive(bool active);
    int Id() const { return id; }

    engine::Event<int> OnClicked;

private:
    engine::Ref<engine::Text> optionText;
    engine::Ref<engine::Object> radioButtonObject, boxButtonObject, radioOn, boxOn;
    int id = 0;
};

}  // namespace framework
