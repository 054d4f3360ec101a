#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

// The campaign's last word: the bell hangs at home again, and rings.
class BellHome : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Object> rays, bell;
    engine::Ref<engine::Text> text;
};

}  // namespace game
