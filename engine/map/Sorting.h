#pragma once

#include <string>
#include <utility>

namespace engine {

class Archive;

// Which pictures of the world cover others: one of the names in content/config/layers.json, back to front.
class Sorting {
public:
    Sorting() = default;
    Sorting(std::string name) : name(std::move(name)) {}
    Sorting(const char* name) : name(name) {}

    int Place() const { return place < 0 ? Find() : place; }  // among all names

private:
    friend void DescribeValue(Archive& archive, Sorting& sorting);
    int Find() const;

    mutable int place = -1;  // not looked up yet
    std::string name = "Default";
};
void DescribeValue(Archive& archive, Sorting& sorting);

}  // namespace engine
