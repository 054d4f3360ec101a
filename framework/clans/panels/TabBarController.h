#pragma once

#include <optional>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace engine {
class Text;
}  // namespace engine

namespace framework {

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

// A tab at the edge of the clans' window, in upright games.
class BaseTabButton : public engine::Component {
public:
    virtual void Validate() {}

protected:
    TabButtonMark& Mark() const;
};

class ClanTabButton : public BaseTabButton {
public:
    void OnStart() override;
    void Validate() override;
};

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

class TabBarController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Validate();

private:
    float fullSpacing = 20;
    std::optional<float> defaultSpacing;
    int childCountToFullSpacing = 4;
};

// Hides the shadow below the tabs while this component's own object is active.
class TabBarShadowController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    engine::Ref<engine::Object> shadowObject;
};

}  // namespace framework
