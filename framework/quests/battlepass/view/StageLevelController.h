/*
 * Declares the view of a stage's number, which SetData sets anew from the pass on each call.
 */
#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {
class BattlePassInstance;

class StageLevelController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetData(const BattlePassInstance& instance, int level);

private:
    // After SetData just one of defaultView and unlockedView is active, and markObject only while
    // the number is hidden.
    engine::Ref<engine::Object> defaultView, unlockedView, markObject;
    engine::Ref<engine::Text> levelNumber;
    engine::Color defaultTextColor{0.788f, 0.745f, 0.918f, 1}, unlockedTextColor;
};

}  // namespace framework
