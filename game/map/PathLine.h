/*
 * Declares the component that draws dotted paths and takes them back; the caller holds the dots
 * between the two calls.
 */
#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class SpriteView;
template <class T>
class RentPool;
}  // namespace engine

namespace game {

class PathLine : public engine::Component {
public:
    using Points = std::vector<engine::Ref<engine::SpriteView>>;

    // Defined in the .cpp, because unique_ptr needs the complete RentPool to destroy it.
    PathLine();
    ~PathLine() override;
    void Describe(engine::Archive& archive) override;

    Points DrawPath(std::span<const engine::Vec3> corners, engine::Vec3 startPoint, bool isAttack);
    // Expects dots from DrawPath of the same object, since they go back to its pool.
    void ReturnAllPathPoints(Points& allPoints);

private:
    void Place(Points& line, engine::Vec3 place, float turn, bool isAttack);

    engine::Ref<engine::SpriteView> point;  // the template of the dots
    engine::Color colorLineAttack{0.79f, 0.24f, 0.04f, 0.16f};
    std::unique_ptr<engine::RentPool<engine::SpriteView>> pool;
};

}  // namespace game
