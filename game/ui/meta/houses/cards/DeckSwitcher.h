#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

class DeckSwitcher : public engine::Component {
public:
    struct Tab {
        int deck = 0;
        bool isSelected = false, isEmpty = false;
    };

    void Describe(engine::Archive& archive) override;
    void Show(const Tab& tab);

private:
    engine::Ref<engine::Text> textId;
    engine::Ref<engine::Object> bgNorm, bgSelectFull, bgDeselectFull, bgSelectEmpty;
};

}  // namespace game
