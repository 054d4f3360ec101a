/*
 * Logs missing and duplicate singletons, and does the work of component singletons that needs no
 * template.
 */
#include "game/common/Singleton.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>

#include "engine/data/Log.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Scenes.h"
#include "game/common/MonoSingleton.h"

namespace game {
namespace {

std::string FullName(const std::type_info& type) {
    int status = 0;
    // The demangler returns memory from malloc, hence std::free. It returns null on failure, and
    // then the mangled name is used.
    const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                      std::free);
    return name ? name.get() : type.name();
}

}  // namespace

void LogSecondInstance(std::string_view name) {
    engine::Log(engine::LogLevel::Error, "Instance of " + std::string(name) + " already exist");
}

namespace detail {

void MonoSingletonBase::LogMissing(const std::type_info& type) {
    engine::Log(engine::LogLevel::Error, "Singleton instance of " + FullName(type) + " doesn't exist");
}

void MonoSingletonBase::RefuseSecond(const std::type_info& type) {
    engine::Log(engine::LogLevel::Error, "Singleton instance of " + FullName(type) + " already exist");
    // Destroys the whole object, so other components on it and the objects below go as well.
    engine::Destroy(Owner());
}

// Applies to the owner object, not just to this component.
void MonoSingletonBase::OutliveScenes() { engine::Scenes::Get().Survive(Owner()); }

}  // namespace detail
}  // namespace game
