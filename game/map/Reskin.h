#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// Another look for a map: each picture takes the place of the one that has its name.
class MapSkin : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    std::vector<engine::Asset<engine::Sprite>> pictures;
};

// Gives its object, and all that stands below it, a skin: so two maps can share one layout.
class Reskin : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    void Dress(engine::Asset<engine::Sprite>& sprite) const;

    engine::Asset<MapSkin> skin;
};

}  // namespace game
