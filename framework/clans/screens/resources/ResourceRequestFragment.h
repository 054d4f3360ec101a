/*
 * Declares the page for requesting a resource, which handles one request at a time.
 */
#pragma once

#include "framework/clans/screens/resources/GameResourceItem.h"
#include "framework/screens/PeopleScreens.h"

namespace framework {
class Rows;

class ResourceRequestFragment : public ClanFragment {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::ResourceRequest; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Task<> OnResourceSelected(GameResourceItem::Entry wish);

    engine::Ref<Rows> rows;
    // Parallel to the rows on the screen: row 2 shows entries[2].
    std::vector<GameResourceItem::Entry> entries;
    // True from the press until the answer.
    bool requestsLocked = false;
};

}  // namespace framework
