#pragma once

#include <string>

namespace engine {
class Archive;
}

namespace game {

// A record that another one names, in files simply "Archer". It is looked up when it is needed, so that two may name
// each other.
class ObjectNameSerialize {
public:
    ObjectNameSerialize() = default;
    ObjectNameSerialize(std::string nameObject, std::string guid);

    void Describe(engine::Archive& archive);

    const std::string& NameObject() const { return nameObject; }
    const std::string& Guid() const { return guid; }

private:
    std::string nameObject, guid;
};

}  // namespace game
