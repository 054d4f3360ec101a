/*
 * Stores a reference as a plain record name and loads the record on request. Only nameObject goes
 * through the archive; guid is neither read nor written there.
 */
#include "game/data/units/ObjectNameSerialize.h"

#include <utility>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "engine/data/Log.h"
#include "framework/backend/content/ContentFiles.h"

namespace game {

ObjectNameSerialize::ObjectNameSerialize(std::string nameObject, std::string guid)
    : nameObject(std::move(nameObject)), guid(std::move(guid)) {}

void ObjectNameSerialize::Describe(engine::Archive& archive) { archive.Value(nameObject); }

std::shared_ptr<const engine::Record> ObjectNameSerialize::LoadFrom(const std::string& bundleName) const {
    try {
        return framework::ContentFiles::Get().LoadRecord(bundleName, nameObject);
    } catch (const std::exception&) {
        // The error is reported and becomes null, so callers of GetFromZelkAsset handle a failed
        // load like a record of the wrong class.
        engine::ReportException(nameObject + " of the bundle " + bundleName);
        return nullptr;
    }
}

}  // namespace game
