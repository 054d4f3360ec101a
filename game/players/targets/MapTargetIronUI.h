#pragma once

#include <cstdint>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class MapTargetIronUI : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetIronText(std::int64_t left, std::int64_t right, std::int64_t goal) const;

private:
    engine::Ref<engine::Text> leftPlayerIronText, rightPlayerIronText;
    engine::Ref<engine::Image> leftFill, rightFill;
};

}  // namespace game
