#pragma once

#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/picture/Mesh.h"

namespace engine {

class Clip;
class SkeletonData;

// The pictures of a figure at one moment of a clip.
class Pose {
public:
    struct Moment {
        const Asset<SkeletonData>& data;  // none: nothing is shown
        const Clip* clip;                 // none: it rests
        float time;
        const std::string& skin;
        bool mirrored;
        int detail = 0;  // of the pictures
    };

    void Take(const Moment& moment);  // costs nothing when it shows that already

    const std::vector<Mesh>& Pictures() const { return pictures; }  // some may have no corners
    const Box& Bounds() const { return bounds; }

private:
    bool Shows(const Moment& moment) const;
    void PlaceBones();
    void PlacePictures();

    struct BonePlace {
        Vec2 right, up, at;  // where its axes point, and its joint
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
