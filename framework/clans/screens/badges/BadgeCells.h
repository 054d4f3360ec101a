#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "framework/clans/screens/badges/BadgeItem.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {
class Alert;

class BaseBadgeController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show(const BadgeItem& next);

protected:
    virtual void UpdateView();
    virtual void OnButtonClicked();
    virtual std::shared_ptr<Alert> CreateAlert() const;

    BadgeItem item;
    engine::Ref<engine::Image> iconImage;
};

class InfoBadgeController : public BaseBadgeController {
public:
    void Describe(engine::Archive& archive) override;

protected:
    void UpdateView() override;

    engine::Ref<engine::Text> descriptionText;
};

class ActiveBadgeController : public InfoBadgeController {
public:
    void Describe(engine::Archive& archive) override;

protected:
    void UpdateView() override;
    void OnButtonClicked() override {}  // ActiveBadgePageController lets the player wear the badge instead

private:
    engine::Ref<engine::Object> activeImage;
};

class BuyBadgeController : public InfoBadgeController {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

protected:
    void UpdateView() override;

private:
    engine::Ref<engine::Button> buyButton;
    engine::Ref<engine::Text> priceText;
};

class ClanBadgeController : public InfoBadgeController {
protected:
    std::shared_ptr<Alert> CreateAlert() const override;
};

class ClanInfoBadgeController : public BaseBadgeController {
protected:
    std::shared_ptr<Alert> CreateAlert() const override;
};

class ProfileBadgeController : public BaseBadgeController {
public:
    void Describe(engine::Archive& archive) override;
    void SetOpacity(float opacity);

protected:
    void UpdateView() override;

private:
    engine::Ref<engine::Object> activeItem, placeholder;
};

}  // namespace framework
