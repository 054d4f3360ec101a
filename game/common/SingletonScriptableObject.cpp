/*
 * Finds a record's file from its C++ type: the type's registered name becomes the address under
 * records/. Each failed check throws, so a caller gets a record of the right type or none.
 */
#include "game/common/SingletonScriptableObject.h"

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"

namespace game {

std::shared_ptr<const engine::Record> LoadSingleRecord(const std::type_info& type) {
    const engine::Classes::Info* known = engine::Classes::Get().Find(typeid(engine::Record), type);
    if (!known)
        throw engine::Error("no record is registered as " + std::string(type.name()));
    const auto record = engine::Assets::Get().LoadNow<engine::Record>("records/" + known->name);
    const engine::Record& found = *record;
    // The type must match exactly, because SingletonScriptableObject::Get() casts the result
    // without a check of its own.
    if (typeid(found) != type)
        throw engine::Error("records/" + known->name + " is of another type than its name says");
    return record;
}

}  // namespace game
