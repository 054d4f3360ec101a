#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/motion/Clip.h"

namespace engine {

class SpriteAtlas;
struct Sprite;

// The bones, pictures and clips of a figure: the asset "skeletons/archer" is content/skeletons/archer/archer.json with
// the pictures beside it. Lengths are pixels, 100 to a unit.
class SkeletonData {
public:
    struct Bone {
        std::string name, parent;
        Vec2 at;  // from its parent
        float turn = 0;
        int above = -1;  // the parent's number

        void Describe(Archive& archive);
    };
    struct Part {
        std::string name, bone;
        PictureName picture;
        Vec2 at;     // of the picture's pivot, from its bone
        int on = 0;  // the bone's number

        void Describe(Archive& archive);
    };
    using Skin = std::vector<const Sprite*>;  // by the pictures' numbers

    static std::shared_ptr<const SkeletonData> Read(std::string_view address);  // throws what is wrong in it
    void Describe(Archive& archive);

    std::string name;
    const Clip* Find(std::string_view clip) const;            // exact; none when absent
    const Skin& SkinNamed(std::string_view skin) const;       // an unknown one reads as "default"
    const std::vector<Bone>& Bones() const { return bones; }  // parents first
    const std::vector<Part>& Parts() const { return parts; }  // back to front
    const Box& Reach() const { return reach; }  // in the world: no clip leaves it, whichever side it faces

private:
    void Connect(Archive& archive);
    void Dress(std::string_view address);
    static Box ReachOf(const std::shared_ptr<const SkeletonData>& data);

    std::vector<Bone> bones;
    std::vector<Part> parts;
    std::map<std::string, std::map<std::string, std::string>> swaps;  // by skin: picture for picture
    std::map<std::string, Clip, std::less<>> clips;

    Asset<SpriteAtlas> atlas;
    std::vector<std::string> pictures;
    std::map<std::string, Skin, std::less<>> skins;
    Box reach;
};

}  // namespace engine
