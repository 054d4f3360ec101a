/*
 * Keeps the tables behind Classes: one Family per base type, which finds an Info by name or by C++
 * type. AddInfo fills both maps, while Find and Names only read them, so a class must be added
 * before it can be found. A lookup without a match gives null or an empty list and doesn't add a
 * family.
 */
#include "engine/base/Classes.h"

#include <cstdlib>
#include <cxxabi.h>

#include "engine/base/Error.h"

namespace engine {

Classes& Classes::Get() {
    static Classes classes;
    return classes;
}

std::string Classes::OwnName(std::type_index type) {
    // __cxa_demangle allocates its text with malloc, so it must be released with free, not delete.
    const std::unique_ptr<char, decltype(&std::free)> full(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                           &std::free);
    // If demangling fails, the mangled name serves instead. Otherwise "engine::Door" becomes
    // "Door", so classes with equal names in two namespaces clash within a family.
    const std::string name = full ? full.get() : type.name();
    const std::size_t space = name.rfind("::");
    return space == name.npos ? name : name.substr(space + 2);
}

void Classes::AddInfo(std::type_index base, Info info) {
    Family& family = families[base];
    const auto [at, isNew] = family.byName.try_emplace(info.name, info);
    // Adding the same class again under the same name keeps the first Info.
    if (!isNew && at->second.type != info.type)
        throw Error("Two classes are registered under the name " + info.name + ".");
    // byType points into byName, which works because std::map doesn't move its elements as it
    // grows. A class added as "A" and then as "B" can be made by both names, but NameOf gives "B".
    family.byType[info.type] = &at->second;
}

const Classes::Info* Classes::Find(std::type_index base, std::string_view name) const {
    const auto family = families.find(base);
    if (family == families.end())
        return nullptr;
    const auto found = family->second.byName.find(name);
    return found == family->second.byName.end() ? nullptr : &found->second;
}

const Classes::Info* Classes::Find(std::type_index base, std::type_index type) const {
    const auto family = families.find(base);
    if (family == families.end())
        return nullptr;
    const auto found = family->second.byType.find(type);
    return found == family->second.byType.end() ? nullptr : found->second;
}

// The names come sorted, as byName is an ordered map. The views point into its keys, not to
// copies.
std::vector<std::string_view> Classes::Names(std::type_index base) const {
    std::vector<std::string_view> names;
    if (const auto family = families.find(base); family != families.end())
        for (const auto& [name, info] : family->second.byName)
            names.push_back(name);
    return names;
}

std::string Listed(const std::vector<std::string_view>& names) {
    std::string list;
    for (const std::string_view name : names)
        list.append(list.empty() ? "" : ", ").append(name);
    return list;
}

}  // namespace engine
