#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

// The end of the campaign: the bell hangs in its place again, and rings.
class BellHome : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Object> rays, bell;
    engine::Ref<engine::Text> text;
};

}  // namespace game
