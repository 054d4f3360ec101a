/*
 * Takes the directory for temporary files from the engine's cache root.
 */
#include "foundation/DefaultPaths.h"

#include "engine/data/Files.h"

namespace foundation::DefaultPaths {

std::filesystem::path TemporaryDirectory() { return engine::Files::Get().Path(engine::Root::Cache); }

}  // namespace foundation::DefaultPaths
