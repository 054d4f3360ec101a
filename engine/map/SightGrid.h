#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

// What one side sees of the map, and ever saw: a grid from its object's place rightward and up.
// A cell is seen when its centre lies in a circle. It is brought up to date ten times a second of game time.
class SightGrid : public Component {
public:
    enum class Cell : std::uint8_t { Unknown, Seen, InSight };

    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnLateUpdate() override;

    std::string layer;  // of the objects whose circles count
    Vec2 size{164, 164};
    int columns = 164, rows = 164;

    bool InSight(Vec2 world) const;  // now; false outside the grid
    bool WasSeen(Vec2 world) const;  // now or ever
    void Refresh();

    Cell At(Vec2 world) const;
    const std::vector<Cell>& Cells() const { return cells; }  // row by row, from the lowest
    unsigned Version() const { return version; }              // another one after each change

protected:
    virtual void LookAround();  // shows what each of them sees
    void See(Vec2 center, float radius);

private:
    std::vector<Cell> cells;
    double nextRefresh = 0;
    unsigned version = 0;
};

}  // namespace engine
