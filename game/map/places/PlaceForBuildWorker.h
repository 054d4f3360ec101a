#pragma once

#include <string_view>

#include "game/map/places/PlaceForObj.h"

namespace game {
class HighLightPlaceToBuildMsg;
class HighlightPlace;
class ModelSpawnMapObject;
class Preparation;
class Worker;

// A building site. The player's nearest free worker comes and builds, and after the building time the house stands.
// All of this is one task of the site. Whatever goes wrong meanwhile, the site becomes free again, the worker looks for
// other work, and the player has his house or his gold. Only if the worker dies after he has begun to build, the gold
// is lost. The screen only shows the progress; the task doesn't depend on it.
class PlaceForBuildWorker : public PlaceForObj {
public:
    void Describe(engine::Archive& archive) override;

    // Builds the house that the player has chosen. If that isn't possible, the player reads why, and onCantBuild is
    // raised.
    void BuildObjectOnPlace(PlayerController& playerControllerBuild, int isForceSelectId = -1) override;
    void CancelBuild();                                    // called when the player cancels the building
    void WorkerArrived();                                  // called by the worker, who then begins to build
    bool IsSelected() const { return order != nullptr; }   // a worker is on his way to this site, or builds on it
    bool IsFreeFor(const PlayerController& player) const;  // true: the player could order a house here now
    const Preparation* Order() const { return order; }     // what is built, and its progress; null if nothing is
    engine::Ref<Worker> BuildWorker;

    // True: the site was made for one house, and is removed if that house isn't built.
    bool IsDestroyAfterNotFindWorker = false;
    virtual bool CanMoveToThisPlace() const;
    void EnableView() const;  // shows the site and the house that grows there
    void DisableView() const;
    void MessagesReceiver(const IGameMessage& message) override;
    void MouseDown() override;

protected:
    void OnInitComplete() override;
    void OnResume() override;
    void OnStartBuild(PlayerController& playerController) override;
    void OnBuild(MapObject& bindObject) override;
    virtual void HighlightPlace(const HighLightPlaceToBuildMsg& message);
    bool IsOffered() const { return instHighlight != nullptr; }  // the button over the site is shown
    virtual void OnCancelBuild() {}
    virtual void ShowWork(std::string_view clip, float pace);  // plays a clip of the site itself

private:
    class UnderWay;

    // The nearest worker who can build now; null if there is none.
    Worker* FindWorkerOnMap(const PlayerController& player) const;
    bool IsTakenFrom(const PlayerController& player) const;
    static void TellWhyNot(const std::string& title, const char* text);
    void Refuse(PlayerController& builder, const std::string& title, const char* text);
    engine::Task<> Build(engine::Ref<PlayerController> builder, const ModelSpawnMapObject& house);
    void ShowSign(const HighLightPlaceToBuildMsg& message);
    void HideSign();
    void DestroyPlace();
    float PaceOfWork() const;  // the speed at which the animation ends together with the work

    // The template of the button that is shown while a card for such sites is chosen.
    engine::Ref<game::HighlightPlace> highlightPlace;
    engine::Ref<game::HighlightPlace> instHighlight;
    engine::Ref<engine::Object> mark;  // shown while a worker is on his way
    Preparation* order = nullptr;
};

}  // namespace game
