#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {

// Says where the makers' other games are to be had, which differs from phone to phone.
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
