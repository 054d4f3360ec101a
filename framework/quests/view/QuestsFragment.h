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
    void UpdateViews();  // updates the tabs; the selected one stays selected unless it no longer exists
    void Select(const std::string& blockId, bool startShowAnimation);
    std::string ToBeginWith(const std::vector<std::string>& ids) const;

    engine::Ref<Rows> tabs;
    engine::Ref<QuestTabListController> list;
    std::string currentSelectedId;
};

}  // namespace framework
