/*
 * Pairs a name with a guid but archives just the name, as a bare value, so reading a record leaves
 * its guid unchanged.
 */
#include "game/common/ObjectNameSerialize.h"

#include <utility>

#include "engine/base/Archive.h"

namespace game {

ObjectNameSerialize::ObjectNameSerialize(std::string nameObject, std::string guid)
    : nameObject(std::move(nameObject)), guid(std::move(guid)) {}

void ObjectNameSerialize::Describe(engine::Archive& archive) { archive.Value(nameObject); }

}  // namespace game
