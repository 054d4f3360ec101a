#pragma once

#include <string>

#include "framework/alerts/Alert.h"
#include "framework/alerts/AlertController.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

class PVPArenaSeasonEndedWithBadgeAlert : public Alert {
public:
    PVPArenaSeasonEndedWithBadgeAlert(int season, int league) : Season(season), League(league) {}
    std::string Template() const override { return "live/SeasonBadge"; }

    const int Season, League;
};

class PVPArenaSeasonEndedWithoutBadgeAlert : public PVPArenaSeasonEndedWithBadgeAlert {
public:
    using PVPArenaSeasonEndedWithBadgeAlert::PVPArenaSeasonEndedWithBadgeAlert;
    std::string Template() const override { return "live/SeasonOver"; }
};

// The badge is given as soon as the alert opens.
class PVPArenaSeasonEndedWithBadgeAlertController : public ClosableAlertController<PVPArenaSeasonEndedWithBadgeAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

protected:
    void TellOfEnd();
    virtual void UpdateView();

    engine::Ref<engine::Text> descrText;
    engine::Ref<engine::Image> seasonImage;

private:
    engine::Ref<engine::Object> rays;
};

// For players who haven't earned the season's badge. It shows the badge of the next season.
class PVPArenaSeasonEndedWithoutBadgeAlertController : public PVPArenaSeasonEndedWithBadgeAlertController {
public:
    void OnStart() override { TellOfEnd(); }

protected:
    void UpdateView() override;
};

}  // namespace framework
