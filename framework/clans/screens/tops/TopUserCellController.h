#pragma once

#include <cstdint>
#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {
class Slides;

// A player's row in a ranking. Belongs on the same object as a PlayerView.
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
