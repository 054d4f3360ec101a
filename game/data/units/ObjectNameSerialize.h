#pragma once

#include <memory>
#include <string>

namespace engine {
class Archive;
class Record;
}  // namespace engine

namespace game {

// A reference to a record by name; files simply contain the name, such as "Archer". The record is looked up when it is
// needed, so two records can refer to each other.
class ObjectNameSerialize {
public:
    ObjectNameSerialize() = default;
    ObjectNameSerialize(std::string nameObject, std::string guid);

    void Describe(engine::Archive& archive);

    const std::string& NameObject() const { return nameObject; }
    const std::string& Guid() const { return guid; }

    // Loads the record from a bundle, such as "fsm". Returns null if the bundle can't be loaded or has no such T.
    template <class T>
    std::shared_ptr<const T> GetFromZelkAsset(const std::string& bundleName) const {
        return std::dynamic_pointer_cast<const T>(LoadFrom(bundleName));
    }

private:
    std::shared_ptr<const engine::Record> LoadFrom(const std::string& bundleName) const;

    std::string nameObject, guid;
};

}  // namespace game
