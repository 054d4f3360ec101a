#pragma once

#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/picture/Mesh.h"

namespace engine {

class Clip;
class SkeletonData;

class Pose {
public:
    struct Moment {
        const Asset<SkeletonData>& data;  // null: nothing is shown
        const Clip* clip;                 // null: the figure is in its rest pose
        float time;
        const std::string& skin;
        bool mirrored;
        int detail = 0;  // as returned by SkeletonData::DetailFor
    };

    void Take(const Moment& moment);

    const std::vector<Mesh>& Pictures() const { return pictures; }
    const Box& Bounds() const { return bounds; }

private:
    bool Shows(const Moment& moment) const;
    void PlaceBones();
    void PlacePictures();

    struct BonePlace {
        Vec2 right, up, at;
    };

    Asset<SkeletonData> data;
    const Clip* clip = nullptr;
    float time = 0;
    std::string skin;
    bool mirrored = false;
    int detail = 0;
    std::vector<BonePlace> bones;
    std::vector<Mesh> pictures;
    Box bounds;
};

}  // namespace engine
