#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
class Toggle;
}  // namespace engine

namespace framework {

class ToggledLabel : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    void ShowValue(bool on);

    engine::Ref<engine::Toggle> toggle;
    engine::Ref<engine::Text> textLabel;
    engine::Color inactiveColor{0x38 / 255.0f, 0x2E / 255.0f, 0x28 / 255.0f, 1};
    engine::Color activeColor{0x8D / 255.0f, 0x21 / 255.0f, 0x09 / 255.0f, 1};
};

// Shows or hides objects with each change of a toggle. Until the first change they stay as the template has them.
class ToggledObjectsGroup : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    engine::Ref<engine::Toggle> toggle;
    std::vector<engine::Ref<engine::Object>> toggledObjects;
};

}  // namespace framework
