#pragma once

#include <memory>
#include <string>

namespace engine {
class Archive;
class Record;
}  // namespace engine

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

    // From records that are delivered together, such as "fsm". None when they do not come, or have no such T.
    template <class T>
    std::shared_ptr<const T> GetFromZelkAsset(const std::string& bundleName) const {
        return std::dynamic_pointer_cast<const T>(LoadFrom(bundleName));
    }

private:
    std::shared_ptr<const engine::Record> LoadFrom(const std::string& bundleName) const;

    std::string nameObject, guid;
};

}  // namespace game
