#include "engine/map/SightCircle.h"

#include <vector>

#include "engine/base/Archive.h"
#include "engine/map/Awake.h"

namespace engine {

void SightCircle::Describe(Archive& archive) { archive("radius", radius); }

void SightCircle::OnEnable() { Awake<SightCircle>::All().push_back(this); }

void SightCircle::OnDisable() { std::erase(Awake<SightCircle>::All(), this); }

}  // namespace engine
