#pragma once

#include <string_view>

#include "game/map/places/PlaceForObj.h"

namespace game {
class HighLightPlaceToBuildMsg;
class HighlightPlace;
class ModelSpawnMapObject;
class Preparation;
class Worker;

// A building site. The player's nearest free worker comes and builds the house. If he can't, the site becomes free
// again.
class PlaceForBuildWorker : public PlaceForObj {
public:
    void Describe(engine::Archive& archive) override;

    void BuildObjectOnPlace(PlayerController& playerControllerBuild, int isForceSelectId = -1) override;
    void CancelBuild();
    void WorkerArrived();
    bool IsSelected() const { return order != nullptr; }  // a worker is on his way to this site, or builds on it
    // The key of a text with the reason why the player can't order a house here now. Empty: he can.
    std::string_view WhyNot(const PlayerController& player) const;
    bool IsFreeFor(const PlayerController& player) const;  // also false while a lesson forbids building
    const Preparation* Order() const { return order; }     // null if no house is ordered here
    engine::Ref<Worker> BuildWorker;

    // True: the site was made for one house, and is removed if that house isn't built.
    bool IsDestroyAfterNotFindWorker = false;
    virtual bool CanMoveToThisPlace() const;
    void EnableView() const;
    void DisableView() const;
    void MessagesReceiver(const IGameMessage& message) override;
    void MouseDown() override;

protected:
    void OnInitComplete() override;
    void OnResume() override;
    void OnStartBuild(PlayerController& playerController) override;
    void OnBuild(MapObject& bindObject) override;
    virtual void HighlightPlace(const HighLightPlaceToBuildMsg& message);
    bool IsOffered() const { return instHighlight != nullptr; }
    virtual void OnCancelBuild() {}
    virtual void ShowWork(std::string_view clip, float pace);

private:
    class UnderWay;

    Worker* FindWorkerOnMap(const PlayerController& player) const;
    void Refuse(PlayerController& builder, const std::string& title, std::string_view text);
    engine::Task<> Build(engine::Ref<PlayerController> builder, const ModelSpawnMapObject& house);
    void ShowSign(const HighLightPlaceToBuildMsg& message);
    void HideSign();
    void DestroyPlace();
    float PaceOfWork() const;

    engine::Ref<game::HighlightPlace> highlightPlace;
    engine::Ref<game::HighlightPlace> instHighlight;
    engine::Ref<engine::Object> mark;
    Preparation* order = nullptr;
};

}  // namespace game
