#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "game/common/IGameMessage.h"

namespace engine {
class CanvasGroup;
}

namespace game {
class CoolDownMenuWhenBuild;
class FullScreenAlert;
class MapObject;
class ShowCooldownMenu;
class ShowFullScreenAlertMsg;
class SellBuilding;
class ShowTopTextAlertMsg;
class TapOnMapObjectMsg;

// Tells the player what the battle has to say: across the screen, at its top, over places where something is built, and
// what a house of his would bring. The goals give way meanwhile.
class AlertsOnMapCreator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void ShowFullScreen(const ShowFullScreenAlertMsg& message);
    void HideFullScreen(const IGameMessage& message);
    void ShowTopText(const ShowTopTextAlertMsg& message);
    void CreateBuildInfoOnMap(const ShowCooldownMenu& message);
    void OnTap(const TapOnMapObjectMsg& message);
    void OfferSale(const MapObject& house);
    void ExplainPost(const MapObject& post) const;
    void Arrange() const;  // the alert hides the top text, and both hide the goals

    engine::Ref<FullScreenAlert> fullScreenAlert;  // what each one is a copy of
    engine::Ref<engine::Object> topTextAlert;
    engine::Ref<CoolDownMenuWhenBuild> coolDownMenuWhenBuild;
    engine::Ref<SellBuilding> sellBuilding;
    engine::Ref<engine::Object> belowButtons;           // where that one lies
    engine::Ref<engine::CanvasGroup> targetsContainer;  // goals are also reached while nobody sees them

    engine::Ref<FullScreenAlert> alertFullScreenInst;
    engine::Ref<engine::Object> topTextAlertInst;
    engine::Ref<SellBuilding> sale;
};

}  // namespace game
