#pragma once

#include <array>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class ScrollView;
class Toggle;
}  // namespace engine

namespace framework {

// The tab with badges for sale opens only for subscribers; others are offered a subscription.
class TabSwitcher : public engine::Component {
public:
    enum class TabType { Undefined = -1, Badges, Get, Buy };

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    TabType defaultTab = TabType::Badges;

private:
    void Select(TabType tab);
    void ShowWhetherCanBuy();
    void ShowShadow(engine::Vec2 position);
    engine::Toggle& Toggle(TabType tab) const { return *toggles[static_cast<std::size_t>(tab)]; }

    std::array<engine::Ref<engine::Toggle>, 3> toggles;
    std::array<engine::Ref<engine::Object>, 3> containers;
    engine::Ref<engine::ScrollView> rootScroll;
    engine::Ref<engine::Image> scrollShadow;
    TabType currentTab = TabType::Undefined;
    bool canBuy = false;
    float shadow = 0;
};

}  // namespace framework
