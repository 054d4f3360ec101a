#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/motion/Clip.h"
#include "engine/motion/CrowdPoses.h"

namespace engine {

class SpriteAtlas;
struct Sprite;

// The bones, pictures and clips of a figure. The asset "skeletons/archer" is content/skeletons/archer/archer.json with
// the pictures in the same folder. Lengths are in pixels, 100 to a unit.
class SkeletonData {
public:
    struct Bone {
        std::string name, parent;
        Vec2 at;
        float turn = 0;
        int parentNumber = -1;  // -1: none

        void Describe(Archive& archive);
    };
    struct Part {
        std::string name, bone;
        PictureName picture;
        Vec2 at;  // position of the picture's pivot relative to its bone
        int boneNumber = 0;

        void Describe(Archive& archive);
    };
    using Skin = std::vector<const Sprite*>;

    static std::shared_ptr<const SkeletonData> Read(std::string_view address);
    void Describe(Archive& archive);

    std::string name;
    const Clip* Find(std::string_view clip) const;
    // The level of detail whose pictures are sharp at this size. 0 stands for the usual pictures, which also serve
    // until finer ones are ready.
    int DetailFor(float pixelsPerUnit) const;
    // Returns the skin "default" for an unknown name.
    const Skin& SkinNamed(std::string_view skin, int detail = 0) const;
    const std::vector<Bone>& Bones() const { return bones; }  // parents come before their children
    const std::vector<Part>& Parts() const { return parts; }  // from back to front
    // The box around the figure that contains all clips, whichever side it faces; in the units of its object.
    const Box& Reach() const { return reach; }
    CrowdPoses& Crowd() const { return crowd; }

private:
    void FindNumbers(Archive& archive);
    static Box ReachOf(const std::shared_ptr<const SkeletonData>& data);

    std::vector<Bone> bones;
    std::vector<Part> parts;
    std::map<std::string, std::map<std::string, std::string>> swaps;  // for each skin, which pictures replace which
    std::map<std::string, Clip, std::less<>> clips;

    struct Dress {
        Asset<SpriteAtlas> atlas;
        std::map<std::string, Skin, std::less<>> skins;
    };
    Dress DressFrom(Asset<SpriteAtlas> atlas) const;

    std::string address;
    std::vector<std::string> pictures;
    float usualDetail = 1;  // pixels of a picture for one pixel of the skeleton
    mutable std::map<int, Dress> dresses;
    Box reach;
    mutable CrowdPoses crowd;
};

}  // namespace engine
