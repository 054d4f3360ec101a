#pragma once

#include <cstddef>
#include <unordered_map>
#include <vector>

#include "engine/motion/Pose.h"
#include "engine/picture/Mesh.h"

namespace engine {

struct Sprite;

// Lets figures that look small move in coarser steps. Players don't notice, and many of a thousand fighters then have
// the same pose, whose meshes are built only once.
class CrowdPoses {
public:
    static bool Suits(float pixelsPerUnit);

    const std::vector<Mesh>& Near(const Pose::Moment& moment);

private:
    struct Key {
        const Clip* clip;
        const std::vector<const Sprite*>* dress;
        int step;
        bool mirrored;
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        std::size_t operator()(const Key& key) const;
    };

    std::unordered_map<Key, std::vector<Mesh>, Hash> known;
};

}  // namespace engine
