/*
 * Declares what drives the forced update alert, the news alert and the rows of the news list.
 * Their references are named in Describe and used from OnStart or Show, so they can't be used
 * earlier.
 */
#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/marketing/updates/AppUpdateAlerts.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {
class Rows;

class AppUpdateAlertController : public ClosableAlertController<AppUpdateAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> storeButton;
};

class AppUpdateNewsAlertController : public ClosableAlertController<AppUpdateNewsAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Text> headerText, descriptionText;
    engine::Ref<engine::Image> backgroundView, gameIconView;
    engine::Ref<Rows> changesRoot;
    engine::Ref<engine::Button> confirmButton;
};

// One row of the news list: a mark and a translated line. It is a plain component, not an alert
// controller, and gets its key through Show.
class AppUpdateNewsChangeTextController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Show(const std::string& key);

    engine::Ref<engine::Text> textObject;
    engine::Ref<engine::Image> graphicsImage;
};

}  // namespace framework
