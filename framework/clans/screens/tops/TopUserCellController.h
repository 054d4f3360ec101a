#pragma once

#include <cstdint>
#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {
class Slides;

// Put it beside a PlayerView: a player's row in a ranking.
class TopUserCellController : public engine::Component {
public:
    struct Entry {
        std::string playerId;
        std::int64_t place = 0;
        double score = 0;
    };

    void Describe(engine::Archive& archive) override;
    void Show(const Entry& entry);

private:
    engine::Ref<engine::Text> placeText, scoreText;
    engine::Ref<engine::Object> selectHighlight;
    engine::Ref<Slides> playerMark;
};

}  // namespace framework
