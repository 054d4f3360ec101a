/*
 * Declares a component that keeps a translated description of the games up to date in a text.
 */
#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {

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
