/*
 * Shows a country's flag, with its name where the layout has a title.
 */
#include "framework/clans/panels/widgets/CountryTopView.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"

namespace framework {

void CountryTopView::Describe(engine::Archive& archive) {
    archive.Needs("Icon", image).Finds("Title", countryNameText);
}

void CountryTopView::SetView(std::shared_ptr<const engine::Sprite> flag, const std::string& countryName) {
    image->sprite = std::move(flag);
    // An empty name leaves the title as it is, so a caller can change the flag alone.
    if (countryNameText && !countryName.empty())
        countryNameText->text = countryName;
}

}  // namespace framework
