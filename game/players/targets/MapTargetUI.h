#pragma once

#include <string_view>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class MapTargetUI : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetText(std::string_view text);

    // Ticks the goal off and lets it slide out of the list. Then `next` is shown, unless it is null.
    void ConfirmTarget(const engine::Ref<MapTargetUI>& next);

private:
    engine::Task<> SlideOut(engine::Ref<MapTargetUI> next);
    // Takes this goal out of the list, so that it can slide away. Returns an empty object that keeps its place in the
    // list.
    engine::Object& LeaveList();

    engine::Ref<engine::Text> textTarget;
    engine::Ref<engine::Image> checkImage;
};

}  // namespace game
