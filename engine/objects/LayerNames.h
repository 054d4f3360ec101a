#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Archive;

// One of the lists of names in content/config/layers.json. Data can use only these names.
class LayerNames {
public:
    static const LayerNames& OfObjects();  // `layers`: cameras and sight grids select objects by them
    static const LayerNames& Sorting();  // `sorting`: the order in which pictures of the world are drawn, back to front

    explicit LayerNames(std::string list);

    int PlaceOf(std::string_view name) const;  // the index in the list; an unknown name counts as "Default"
    void Check(const Archive& archive, std::string_view name) const;

private:
    std::string list;
    std::vector<std::string> names;
};

}  // namespace engine
