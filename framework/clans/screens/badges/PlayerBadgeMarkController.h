#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {
class PlayerBadgesStorage;
class PredefinedIconView;

class PlayerBadgeMarkController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void UpdateView(const PlayerBadgesStorage& badges);

private:
    engine::Ref<engine::Text> nameText;
    engine::Ref<PredefinedIconView> iconView;
    engine::Ref<engine::Image> largeBadge, badgeImage;
    engine::Ref<engine::Object> badgePlaceholder;
};

}  // namespace framework
