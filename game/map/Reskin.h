#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// Another look for a map: each of the first pictures, known by its name, gives way to the one at the same place of the
// second list.
class SkinContainer : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    std::vector<engine::Asset<engine::Sprite>> fromReplace, toReplace;
};

// Gives its object, and all that stands below it, a skin: so two maps can share one layout.
class Reskin : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    engine::Asset<SkinContainer> skinContainer;
    bool reverse = false;  // takes the skin off again

private:
    void Dress(engine::Asset<engine::Sprite>& sprite) const;
};

}  // namespace game
