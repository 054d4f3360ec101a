#pragma once

#include <algorithm>
#include <cstdint>
#include <exception>
#include <set>
#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/assets/Record.h"
#include "engine/base/Classes.h"
#include "framework/backend/content/ContentFiles.h"
#include "game/data/units/PropertyData.h"

namespace game {
class ModelMapObject;
class ObjectNameSerialize;
}  // namespace game

namespace tools {

// Base class of the checks, which report each mistake with the name of its file.
class FileCheck {
public:
    explicit FileCheck(std::vector<std::string>& faults, std::string file = {})
        : file(std::move(file)), faults(faults) {}

    void Say(const std::exception& why);

protected:
    void Say(const std::string& field, const std::string& what);
    void Unique(std::set<std::int64_t>& seen, std::int64_t id, const std::string& field);
    void CheckText(const std::string& key, const std::string& field);
    template <class T>
    void CheckRecord(const T& record) {  // games reject a published file that fails its Check()
        try {
            record.Check();
        } catch (const std::exception& error) {
            Say(error);
        }
    }
    template <class T>
    void CheckFile(const std::string& name) {
        file = name;
        CheckRecord(framework::ContentFiles::Get().ReadParams<T>(name));
    }
    const game::ModelMapObject* Find(const game::ObjectNameSerialize& name, const std::string& field);
    void CheckUnitId(std::int64_t id, const std::string& field);
    void CheckGraphName(const game::ObjectNameSerialize& name, const std::string& field);
    void CheckNumbers(const std::vector<game::PropertyData>& properties, const std::string& field);
    template <class T>
    void CheckAsset(const std::string& address, const std::string& field) {
        if (address.empty())
            return;
        try {
            engine::Assets::Get().LoadNow<T>(address);
        } catch (const std::exception& error) {
            Say(field, error.what());
        }
    }

    static std::string At(const std::string& list, std::size_t index) {
        return list + "[" + std::to_string(index) + "]";
    }
    static bool IsWhole(game::UpgradableParam name);  // true: the game reads this value as a whole number
    static std::vector<engine::Asset<engine::Record>> Delivered(std::string_view bundle);

    // True if a class with this name is registered, or if the program has registered no classes of this kind.
    template <class Base>
    static bool Knows(const std::string& name) {
        const std::vector<std::string_view> names = engine::Classes::Get().Names(typeid(Base));
        return names.empty() || std::ranges::find(names, name) != names.end();
    }

    std::string file;

private:
    std::vector<std::string>& faults;
};

}  // namespace tools
