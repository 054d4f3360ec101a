#pragma once

#include "framework/screens/Fragment.h"

namespace framework {
class BattlePassInstance;
class InfoBlockController;
class ProgressLineController;
class Rows;

// Opens at the first reward that can be taken, otherwise at the stage before the current one.
class BattlePassFragment : public CoreFragment {
public:
    CoreFragmentKind Kind() const override { return CoreFragmentKind::BattlePass; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void UpdateViews();
    engine::Task<> GoToStage();

    engine::Ref<BattlePassInstance> battlePassInstance;
    engine::Ref<InfoBlockController> infoBlockController;
    engine::Ref<ProgressLineController> progressLineController;
    engine::Ref<Rows> stages;
};

}  // namespace framework
