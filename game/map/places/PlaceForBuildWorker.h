#pragma once

#include <string_view>

#include "game/map/places/PlaceForObj.h"

namespace game {
class HighLightPlaceToBuildMsg;
class HighlightPlace;
class ModelSpawnMapObject;
class Preparation;
class Worker;

// A building site. Its player's nearest free worker comes, builds for as long as the house takes, and it stands.
//
// All of that is one task of the site. So whoever is lost meanwhile, the place is free again, the worker looks for
// other work, and the player has his house or his gold. Only what a worker had begun to build falls with him. The
// screen shows how far it is, and need not do anything for it.
class PlaceForBuildWorker : public PlaceForObj {
public:
    void Describe(engine::Archive& archive) override;

    // Builds what its player has chosen. Whatever stands in the way, he is told, and knows it from onCantBuild.
    void BuildObjectOnPlace(PlayerController& playerControllerBuild, int isForceSelectId = -1) override;
    void CancelBuild();                                   // as its player wishes
    void WorkerArrived();                                 // the worker says so, and begins
    bool IsSelected() const { return order != nullptr; }  // somebody is on his way, or builds
    const Preparation* Order() const { return order; }    // what is built, and how far; none
    engine::Ref<Worker> BuildWorker;

    bool IsDestroyAfterNotFindWorker = false;  // it was made for one house, and goes when that is not built
    virtual bool CanMoveToThisPlace() const;
    void EnableView() const;  // of the site itself, and of what grows there
    void DisableView() const;
    void MessagesReceiver(const IGameMessage& message) override;
    void MouseDown() override;

protected:
    void OnInitComplete() override;
    void OnResume() override;
    void OnStartBuild(PlayerController& playerController) override;
    void OnBuild(MapObject& bindObject) override;
    virtual void HighlightPlace(const HighLightPlaceToBuildMsg& message);
    bool IsOffered() const { return instHighlight != nullptr; }  // its button stands over the place
    virtual void OnCancelBuild() {}
    virtual void ShowWork(std::string_view clip, float pace);  // by the site's own skeleton

private:
    class UnderWay;

    Worker* FindWorkerOnMap(const PlayerController& player) const;  // the nearest who is free; none
    bool IsTakenFrom(const PlayerController& player) const;
    static void TellWhyNot(const std::string& title, const char* text);
    void Refuse(PlayerController& builder, const std::string& title, const char* text);
    engine::Task<> Build(engine::Ref<PlayerController> builder, const ModelSpawnMapObject& house);
    bool IsFreeFor(const PlayerController& player) const;
    void ShowSign(const HighLightPlaceToBuildMsg& message);
    void HideSign();
    void DestroyPlace();
    float PaceOfWork() const;  // so that what grows there takes as long as the house

    engine::Ref<game::HighlightPlace>
        highlightPlace;  // the button that is shown while a card for such places is chosen
    engine::Ref<game::HighlightPlace> instHighlight;
    engine::Ref<engine::Object> mark;  // shown while a worker is expected
    Preparation* order = nullptr;
};

}  // namespace game
