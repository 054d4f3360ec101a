#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {

// Shows the name of the store that has the developers' other games, which depends on the phone.
class GamesDescriptionView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Text> text;
    std::string googlePlayKey, appStoreKey;

private:
    void Write();
};

}  // namespace framework
