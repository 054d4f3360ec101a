#pragma once

#include "framework/clans/screens/resources/GameResourceItem.h"
#include "framework/screens/PeopleScreens.h"

namespace engine {
class CanvasGroup;
}

namespace framework {
class Rows;

// What the player may ask his clan for. One touch asks.
class ResourceRequestFragment : public ClanFragment {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::ResourceRequest; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Task<> OnResourceSelected(GameResourceItem::Entry wish);
    void Lock();

    engine::Ref<Rows> rows;
    engine::Ref<engine::CanvasGroup> list;
    std::vector<GameResourceItem::Entry> entries;
    bool requestsLocked = false;  // one wish at a time, and none after a refusal until it is opened again
};

}  // namespace framework
