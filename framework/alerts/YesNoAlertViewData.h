/*
 * Defines the types of yes/no alerts and the colours and button picture that a configuration can
 * give to each.
 */
#pragma once

#include <memory>

#include "engine/base/Numbers.h"

namespace engine {
class Archive;
struct Sprite;
}  // namespace engine

namespace framework {

enum class AlertType { Positive, Negative, Destructive, UserBuyBadge };

class YesNoAlertViewData {
public:
    void Describe(engine::Archive& archive);

    // The type that this look is for, Positive until something else is set.
    AlertType alertType = AlertType::Positive;
    engine::Color headerColor, textColor, okButtonTextColor, cancelButtonTextColor, backgroundColor;
    std::shared_ptr<const engine::Sprite> buttonSprite;  // for the OK button
};

}  // namespace framework
