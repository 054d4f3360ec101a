/*
 * Registers the asset kind "skeleton", whose files SkeletonData::Read loads by their address, and
 * the class Skeleton, each with its registry.
 */
#include "engine/motion/Classes.h"

#include "engine/assets/AssetKinds.h"
#include "engine/base/Classes.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"

namespace engine {

void RegisterMotion() {
    AssetKinds::Get().Add<SkeletonData>(
        {"skeleton", {"/"}, [](const AssetFile& file) { return SkeletonData::Read(file.address); }});
    Classes::Get().Add<Skeleton>();
}

}  // namespace engine
