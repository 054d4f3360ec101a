/*
 * Declares the view of the local player's name, icon and badge. The badge's parts are protected
 * and UpdateBadgeView is virtual, so a subclass can draw the badge differently while UpdateView
 * still calls it.
 */
#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

class PlayerInfoController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void UpdateView();
    virtual void UpdateBadgeView();

protected:
    engine::Ref<engine::Image> badgeIconImage;
    engine::Ref<engine::Object> badgeIconContainer, badgePlaceholderContainer;

private:
    engine::Ref<engine::Text> nickname;
    engine::Ref<engine::Image> profileIcon;
};

}  // namespace framework
