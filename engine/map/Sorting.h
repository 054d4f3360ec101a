#pragma once

#include <string>
#include <utility>

namespace engine {

class Archive;

// A sorting layer decides which pictures in the world cover others. It is one of the names in
// content/config/layers.json, from back to front.
class Sorting {
public:
    Sorting() = default;
    Sorting(std::string name) : name(std::move(name)) {}
    Sorting(const char* name) : name(name) {}

    int Place() const { return place < 0 ? Find() : place; }

private:
    friend void DescribeValue(Archive& archive, Sorting& sorting);
    int Find() const;

    mutable int place = -1;
    std::string name = "Default";
};
void DescribeValue(Archive& archive, Sorting& sorting);

}  // namespace engine
