#pragma once

#include <optional>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace engine {
class Text;
}  // namespace engine

namespace framework {

// Put it beside a tab: a mark with the number of new things on the tab's page. From ten on, it shows "!".
class TabButtonMark : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { Redraw(); }

    int EventsCount() const { return eventsCount; }
    void SetEventsCount(int count);
    bool MarkActive() const { return eventsCount > 0; }

private:
    void Redraw();

    engine::Ref<engine::Object> mark;
    engine::Ref<engine::Text> counter;
    int eventsCount = 0;
};

// A tab at the edge of the clans' window, if the device is held upright.
class BaseTabButton : public engine::Component {
public:
    virtual void Validate() {}

protected:
    TabButtonMark& Mark() const;
};

// The tab of the player's clan. Its mark counts the players who ask to join.
class ClanTabButton : public BaseTabButton {
public:
    void OnStart() override;
    void Validate() override;
};

// The tab of the clans' rankings. It is marked while the player has no clan.
class ClanTopTabButton : public BaseTabButton {
public:
    void OnStart() override;
    void Validate() override;
};

class GamesTabButton : public BaseTabButton {};
class GlobalChatTabButton : public BaseTabButton {};

class LeaguesTabButton : public BaseTabButton {  // always hidden, because clans have no leagues yet
public:
    void Validate() override;
};

// If there are only a few tabs, the gaps between them are wider.
class TabBarController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Validate();

private:
    float fullSpacing = 20;
    std::optional<float> defaultSpacing;  // the layout's spacing for many tabs
    int childCountToFullSpacing = 4;
};

// Hides the shadow below the tabs while its object is active.
class TabBarShadowController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    engine::Ref<engine::Object> shadowObject;
};

}  // namespace framework
