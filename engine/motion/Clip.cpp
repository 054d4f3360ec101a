#include "engine/motion/Clip.h"

namespace engine {

void DescribeValue(Archive& archive, PictureName& picture) { archive.Any(picture.name); }

void Clip::BoneMotion::Describe(Archive& archive) { archive("turn", turn)("at", at)("scale", scale); }

void Clip::PartMotion::Describe(Archive& archive) { archive("picture", picture)("color", color); }

void Clip::Describe(Archive& archive) {
    archive("length", length)("events", events)("bones", bones)("parts", parts);
    if (!archive.Reading())
        return;
    // A frame plays every round of a looping clip that fits into it, so a very short clip would take forever.
    if (!(length >= 0.001f))
        archive.Fail("expected a length of at least 0.001");
    if (!events.all.empty() && events.all.back().time > length)
        archive.Fail("the event \"" + events.all.back().value + "\" comes after the clip's end");
}

}  // namespace engine
