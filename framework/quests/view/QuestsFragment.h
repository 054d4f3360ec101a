#pragma once

#include <string>

#include "framework/screens/Fragment.h"

namespace framework {
class QuestTabButton;
class QuestTabListController;
class Rows;

class QuestsFragment : public CoreFragment {
public:
    CoreFragmentKind Kind() const override { return CoreFragmentKind::Quests; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    // Updates the tabs; the selected one stays selected unless its quests have ended without new ones.
    void UpdateViews();
    void Select(const std::string& blockId, bool startShowAnimation);
    std::string ToBeginWith(const std::vector<std::string>& ids) const;

    engine::Ref<Rows> tabs;
    engine::Ref<QuestTabListController> list;
    std::string currentSelectedId;
};

}  // namespace framework
