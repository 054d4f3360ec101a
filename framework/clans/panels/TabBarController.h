#pragma once

#include <optional>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace engine {
class Text;
}  // namespace engine

namespace framework {

// Beside a tab: how much is new there. From ten on it only says that there is a lot.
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

// One of the tabs at the edge of the clans' window, where it is held upright. Where it leads stands in its template.
class BaseTabButton : public engine::Component {
public:
    virtual void Validate() {}  // the clan may have changed

protected:
    TabButtonMark& Mark() const;
};

// The player's clan, and how many ask to join it.
class ClanTabButton : public BaseTabButton {
public:
    void OnStart() override;
    void Validate() override;
};

// The clans' top calls whoever has no clan.
class ClanTopTabButton : public BaseTabButton {
public:
    void OnStart() override;
    void Validate() override;
};

class GamesTabButton : public BaseTabButton {};
class GlobalChatTabButton : public BaseTabButton {};

class LeaguesTabButton : public BaseTabButton {  // there are none among clans yet
public:
    void Validate() override;
};

// The row of tabs. A few of them stand farther apart.
class TabBarController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Validate();

private:
    float fullSpacing = 20;
    std::optional<float> defaultSpacing;  // the layout's own
    int childCountToFullSpacing = 4;
};

// While it is switched on, what lies below the tabs has no shadow.
class TabBarShadowController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    engine::Ref<engine::Object> shadowObject;
};

}  // namespace framework
