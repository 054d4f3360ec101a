#pragma once

#include <optional>
#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class ParamItem : public engine::Component {
public:
    struct Param {
        const char* name;
        const char* icon;
        std::string value;
        std::string future;   // empty: nothing is shown about the next upgrade
        std::string percent;  // how much the value grows, in percent: from 80 to 100 it is 25
        bool isPrice = false;
        bool hasGrown = false;
    };

    void Describe(engine::Archive& archive) override;
    void Show(const Param& param);

private:
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> nameText, valueText, futureValueText, differentPercent;
    engine::Ref<engine::Object> metalIcon, arrow, future, percent;
};

}  // namespace game
