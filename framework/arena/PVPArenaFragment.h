#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "framework/screens/Fragment.h"
#include "framework/uikit/HasNews.h"

namespace framework {
class PVPArenaContentView;
class PVPArenaFeature;
class PVPArenaMenuView;

// The arena's screen. It opens with what is known, and follows the server while the player looks; without an answer he
// can fight all the same.
class PVPArenaFragment : public CoreFragment, public HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    void OnFocus() override { UpdateData(); }
    int News() const override;  // the chest for victories

    CoreFragmentKind Kind() const override { return CoreFragmentKind::PVPArena; }
    void RequestUnload() override {}  // he will be back after the battle

private:
    engine::Task<> Begin();
    engine::Task<> LoadData();
    void UpdateData();
    void UpdatePlayers();
    void ShowPlayer(const std::string& id);
    engine::Task<> TakeReward();
    void PurchaseEnergy();
    void OpenLeagues();
    bool IsTooSoon();  // a second tap

    PVPArenaFeature* arena = nullptr;
    engine::Ref<PVPArenaMenuView> leftBlock;
    engine::Ref<PVPArenaContentView> rightBlock;
    int selectedLeague = 0;
    bool updatingState = false, isOpening = false;
    bool isTold = false;               // that there is no connection
    double nextLoad = 0, lastTap = 0;  // real time
    float pause = 0;                   // until the next try: longer after each that failed
};

}  // namespace framework
