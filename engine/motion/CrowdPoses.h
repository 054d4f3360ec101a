#pragma once

#include <cstddef>
#include <unordered_map>
#include <vector>

#include "engine/motion/Pose.h"
#include "engine/picture/Mesh.h"

namespace engine {

struct Sprite;

// Whoever looks small moves in coarser steps. Nobody sees it, and of a thousand fighters many stand alike: they share
// one picture, which is made once.
class CrowdPoses {
public:
    static bool Suits(float pixels);  // that a unit of the world covers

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
