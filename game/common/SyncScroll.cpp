/*
 * Links scroll views through a shared map from id to members. A view joins its group at start and
 * leaves it when destroyed. A touch makes one member the leader and locks the rest, and from then
 * on the leader's changes are copied to them.
 */
#include "game/common/SyncScroll.h"

#include <map>

#include "engine/base/Archive.h"
#include "engine/base/Singles.h"
#include "engine/objects/Object.h"
#include "engine/widgets/ScrollView.h"
#include "game/common/RunAfter.h"

namespace game {
namespace {

struct Groups {
    std::map<int, std::vector<engine::Ref<SyncScroll>>> byId;
};

}  // namespace

void SyncScroll::Describe(engine::Archive& archive) { archive("id", id); }

void SyncScroll::OnStart() {
    scroll = Owner()->Get<engine::ScrollView>();
    if (!scroll)
        return;
    // Only objects with a scroll view join, and the id must have been read by then.
    Group().emplace_back(this);
    scroll->onChanged.Connect(this, &SyncScroll::PullOthers);
}

void SyncScroll::OnDestroy() { std::erase(Group(), this); }

void SyncScroll::OnPotentialDrag(engine::PointerEvent& event) {
    for (const engine::Ref<SyncScroll>& member : Group())
        if (member)
            member->isLockScrollOther = member != this;
    // The lambda holds a reference that it checks, because the component or its view may be gone
    // by the next frame.
    RunNextFrame(this, [self = engine::Ref(this)] {
        if (self && self->scroll)
            self->PullOthers(self->scroll->Normalized());
    });
}

// An unknown id creates an empty group, so callers needn't check.
std::vector<engine::Ref<SyncScroll>>& SyncScroll::Group() const { return engine::Singles::Now().Of<Groups>().byId[id]; }

void SyncScroll::PullOthers(engine::Vec2 position) {
    if (isLockScrollOther)
        return;
    for (const engine::Ref<SyncScroll>& member : Group())
        if (member && member != this && member->scroll)
            member->scroll->SetNormalized(position);
}

}  // namespace game
