/*
 * Shares finished meshes between figures with the same clip, skin, direction and time step. Near
 * rounds the time down to a step and builds a pose only for a key it hasn't met. The keys hold
 * addresses, so clips and skins must stay in place while their entries exist.
 */
#include "engine/motion/CrowdPoses.h"

#include <cmath>
#include <cstdint>

#include "engine/motion/Clip.h"
#include "engine/motion/SkeletonData.h"

namespace engine {

namespace {

constexpr float small = 40;          // pixels per unit of the world, below which figures look small
constexpr float coarse = 1.0f / 15;  // seconds between two poses of a figure that looks small

}  // namespace

bool CrowdPoses::Suits(float pixelsPerUnit) { return pixelsPerUnit < small; }

std::size_t CrowdPoses::Hash::operator()(const Key& key) const {
    const std::size_t step = static_cast<std::size_t>(key.step) * 2 + (key.mirrored ? 1 : 0);
    // The shift keeps the two addresses from cancelling each other out where their bits agree.
    const auto places = reinterpret_cast<std::uintptr_t>(key.clip) ^ reinterpret_cast<std::uintptr_t>(key.dress) << 7;
    return (places >> 4) + step * 0x9E3779B1;
}

const std::vector<Mesh>& CrowdPoses::Near(const Pose::Moment& moment) {
    // A time of 0.25 gives step 3, whose pose is taken at 0.2 seconds.
    const int step = static_cast<int>(std::floor(moment.time / coarse));
    const Key key{moment.clip, &moment.data->SkinNamed(moment.skin, moment.detail), step, moment.mirrored};
    const auto [place, isNew] = known.try_emplace(key);
    if (isNew) {
        Pose pose;
        Pose::Moment shared = moment;
        shared.time = static_cast<float>(step) * coarse;
        pose.Take(shared);
        place->second = pose.Pictures();
    }
    return place->second;
}

}  // namespace engine
