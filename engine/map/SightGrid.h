#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

// Knows which parts of the map one side of a battle sees now, and which it has ever seen. The grid reaches from its
// object's place to the right and up. Ten times a second of game time, it looks around again: the cells whose centres
// lie in a SightCircle are seen, unless a derived class has its own rule.
class SightGrid : public Component {
public:
    enum class Cell : std::uint8_t { Unknown, Seen, InSight };

    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnLateUpdate() override;

    std::string layer;  // uses the SightCircles of objects in this layer
    Vec2 size{164, 164};
    int columns = 164, rows = 164;

    bool InSight(Vec2 world) const;  // false outside the grid
    bool WasSeen(Vec2 world) const;
    void Refresh();

    Cell At(Vec2 world) const;
    const std::vector<Cell>& Cells() const { return cells; }  // row by row, from the lowest
    unsigned Version() const { return version; }

protected:
    virtual void LookAround();
    void See(Vec2 center, float radius);

private:
    std::vector<Cell> cells;
    double nextRefresh = 0;
    unsigned version = 0;
};

}  // namespace engine
