#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/motion/Keys.h"

namespace engine {

struct PictureName {
    std::string name;
    int number = -1;  // index in SkeletonData::pictures; -1: nothing is shown
};
void DescribeValue(Archive& archive, PictureName& picture);

// Whatever a clip doesn't change stays as in the skeleton's rest pose.
class Clip {
public:
    struct BoneMotion {
        Keys<float> turn;
        Keys<Vec2> at, scale;

        void Describe(Archive& archive);
    };
    struct PartMotion {
        Keys<PictureName> picture;
        Keys<Color> color;

        void Describe(Archive& archive);
    };

    void Describe(Archive& archive);

    std::string name;
    float length = 0;  // seconds
    Keys<std::string> events;
    std::map<std::string, BoneMotion> bones;
    std::map<std::string, PartMotion> parts;

    std::vector<const BoneMotion*> ofBone;  // in the order of the skeleton's bones; null: no motion of its own
    std::vector<const PartMotion*> ofPart;
};

}  // namespace engine
