#include "engine/map/Sorting.h"

#include "engine/base/Archive.h"
#include "engine/objects/LayerNames.h"

namespace engine {

int Sorting::Find() const { return place = LayerNames::Sorting().PlaceOf(name); }

void DescribeValue(Archive& archive, Sorting& sorting) {
    archive.Any(sorting.name);
    if (!archive.Reading())
        return;
    LayerNames::Sorting().Check(archive, sorting.name);
    sorting.place = -1;
}

}  // namespace engine
