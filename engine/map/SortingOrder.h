#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Archive;

// The names by which pictures of the world are sorted, back to front: `sorting` of content/config/layers.json.
class SortingOrder {
public:
    static SortingOrder& Get();
    SortingOrder();

    int PlaceOf(std::string_view name) const;                         // an unknown one counts as "Default"
    void Check(const Archive& archive, std::string_view name) const;  // refuses an unknown one

private:
    std::vector<std::string> names;
};

}  // namespace engine
