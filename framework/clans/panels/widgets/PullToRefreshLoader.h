#pragma once

#include "engine/objects/Component.h"

namespace engine {
class CanvasGroup;
class Image;
class ScrollView;
}  // namespace engine

namespace framework {
class CircleLoader;

class PullToRefreshLoader : public engine::Component {
public:
    virtual void SetRefreshReady(float value) = 0;  // 0: the loader is invisible; 1: the list reloads
    virtual void OnStartRefresh() = 0;
    virtual void OnFinishRefresh() = 0;
};

// A wheel that turns while the list is loading. Until it has stopped, the list stays where it was pulled to.
class CirclePullToRefreshLoader : public PullToRefreshLoader {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetRefreshReady(float value) override;
    void OnStartRefresh() override;
    void OnFinishRefresh() override;

private:
    void EnableScroll();

    engine::Ref<CircleLoader> loader;
    engine::Ref<engine::Image> loaderImage;
};

}  // namespace framework
