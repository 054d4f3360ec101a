#pragma once

#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "game/common/IGameMessage.h"

namespace engine {
class CanvasGroup;
class UiRect;
}  // namespace engine

namespace game {
class CoolDownMenuWhenBuild;
class FullScreenAlert;
class MapObject;
class PlayerController;
class ShowCooldownMenu;
class ShowFullScreenAlertMsg;
class SellBuilding;
class ShowTopTextAlertMsg;
class TapOnMapObjectMsg;
class Worker;

// Shows the notices of a battle: alerts across the screen, a text at its top, the progress of buildings, the offer to
// sell a house, and hints.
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
    void ExplainIdle(const Worker& worker, const PlayerController& player);
    void Explain(const MapObject& object, const std::string& text);
    void Arrange() const;

    engine::Ref<FullScreenAlert> fullScreenAlert;
    engine::Ref<engine::Object> topTextAlert;
    engine::Ref<CoolDownMenuWhenBuild> coolDownMenuWhenBuild;
    engine::Ref<SellBuilding> sellBuilding;
    engine::Ref<engine::Object> belowButtons;  // parent of the offer to sell; the screen's buttons are drawn over it
    // The list of goals. To hide it, it is made transparent, not switched off, because goals can be reached meanwhile.
    engine::Ref<engine::CanvasGroup> targetsContainer;

    engine::Ref<FullScreenAlert> alertFullScreenInst;
    engine::Ref<engine::Object> topTextAlertInst;
    engine::Ref<SellBuilding> sale;
    engine::Ref<engine::UiRect> explained;  // invisible; stands at the object that the shown hint explains
};

}  // namespace game
