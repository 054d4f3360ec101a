#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "framework/screens/Fragment.h"
#include "framework/uikit/HasNews.h"

namespace framework {
class PVPArenaContentView;
class PVPArenaFeature;
class PVPArenaMenuView;

// The arena's screen. It shows the last known state until the server answers.
class PVPArenaFragment : public CoreFragment, public HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    void OnFocus() override { UpdateData(); }
    int News() const override;

    CoreFragmentKind Kind() const override { return CoreFragmentKind::PVPArena; }
    void RequestUnload() override {}  // doesn't unload the pictures, because players come back here often

private:
    engine::Task<> Begin();
    engine::Task<> LoadData();
    void UpdateData();
    void UpdatePlayers();
    void ShowPlayer(const std::string& id);
    engine::Task<> TakeReward();
    void PurchaseEnergy();
    void OpenLeagues();
    bool IsDoubleTap();

    PVPArenaFeature* arena = nullptr;
    engine::Ref<PVPArenaMenuView> leftBlock;
    engine::Ref<PVPArenaContentView> rightBlock;
    int selectedLeague = 0;
    bool updatingState = false, isOpening = false;
    bool isToldOffline = false;
    double nextLoad = 0, lastTap = 0;
    float pause = 0;
};

}  // namespace framework
