#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Archive;

// One of the lists in content/config/layers.json. Data may use no other names.
class LayerNames {
public:
    static const LayerNames& OfObjects();  // `layers`: told apart by cameras and sight grids
    static const LayerNames& Sorting();    // `sorting`: of pictures in the world, back to front

    explicit LayerNames(std::string list);

    int PlaceOf(std::string_view name) const;                         // an unknown one counts as "Default"
    void Check(const Archive& archive, std::string_view name) const;  // refuses an unknown one

private:
    std::string list;
    std::vector<std::string> names;
};

}  // namespace engine
