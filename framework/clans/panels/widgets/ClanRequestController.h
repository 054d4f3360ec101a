#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class Image;
class Text;
class UiRect;
}  // namespace engine

namespace framework {

// While players ask to join, moderators see their number. The clan's plate moves aside for it.
class ClanRequestController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetRequests(int count, bool canShow);
    bool CanShowRequests() const { return canShowRequests && requestsCount > 0; }

private:
    void UpdateView();

    engine::Ref<engine::UiRect> clanInfoRect;
    engine::Ref<engine::Image> backgroundImage, animationImage;
    engine::Ref<engine::Text> requestCountText;
    float buttonHorizontalShift = 0;
    engine::Color noRequestsColor, hasRequestsColor;
    engine::Tween updating;
    bool moved = false, canShowRequests = false;
    int requestsCount = 0;
};

class JoinRequestsGlareController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    float period = 2, animateTime = 0.3f;  // in seconds; period: from one glare to the next
    engine::Vec2 from{0, -55}, to{0, 55};
};

// A block of the plate that is folded away to the side, by its own width.
class ClanPlateDataFoldController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void MoveToOrigin(float share);  // 0: at its place, 1: folded away
    void ResetToStart();

private:
    engine::Vec2 startPos;
};

}  // namespace framework
