#pragma once

#include <optional>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class BattlePassLevelIndicator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    int PointToOpen = 0;
    void SetComplete(bool isComplete);

private:
    void Show();

    bool complete = false;
    engine::Ref<engine::Text> levelText;
    engine::Ref<engine::Object> normView, completeView;
    std::optional<engine::Color> normColorText;  // the template's own color; empty before the first frame
};

}  // namespace game
