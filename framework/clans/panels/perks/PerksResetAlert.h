/*
 * Carries the figures, texts and confirm action of a perk reset from PerksController to the
 * controller that shows the alert.
 */
#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"

namespace framework {

class PerksResetAlert : public Alert {
public:
    PerksResetAlert(std::int64_t pointsCount, std::string upgradesText, std::string price,
                    foundation::Block<> clickHandler)
        : PointsCount(pointsCount),
          UpgradesText(std::move(upgradesText)),
          Price(std::move(price)),
          ClickHandler(std::move(clickHandler)) {}

    std::string Template() const override { return "clans/PerkReset"; }

    // Const, like the fields below: the alert keeps showing the values it was made with.
    const std::int64_t PointsCount;
    const std::string UpgradesText, Price;
    const foundation::Block<> ClickHandler;
};

}  // namespace framework
