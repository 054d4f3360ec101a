#pragma once

#include <string>

#include "framework/screens/Fragment.h"

namespace framework {
class QuestTabButton;
class QuestTabListController;
class Rows;

// All quests of the player: a tab for each block, and below it what there is to do.
class QuestsFragment : public CoreFragment {
public:
    CoreFragmentKind Kind() const override { return CoreFragmentKind::Quests; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void UpdateViews();  // the tabs; the one that he looks at stays, unless it is gone
    void Select(const std::string& blockId, bool startShowAnimation);
    std::string ToBeginWith(const std::vector<std::string>& ids) const;

    engine::Ref<Rows> tabs;
    engine::Ref<QuestTabListController> list;
    std::string currentSelectedId;
};

}  // namespace framework
