#pragma once

#include <optional>
#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

// One value of a unit, now and after the next upgrade.
class ParamItem : public engine::Component {
public:
    struct Param {
        const char* name;
        const char* icon;
        std::string value;
        std::string future;   // empty: it stays as it is
        std::string percent;  // by how much it grows: from 80 to 100 it is 25
        bool isPrice = false;
        bool hasGrown = false;  // just now
    };

    void Describe(engine::Archive& archive) override;
    void Show(const Param& param);

private:
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> nameText, valueText, futureValueText, differentPercent;
    engine::Ref<engine::Object> metalIcon, arrow, future, percent;
};

}  // namespace game
