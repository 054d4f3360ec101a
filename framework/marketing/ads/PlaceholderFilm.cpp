/*
 * Turns the film object on when an ad is shown and off when it is hidden. The close button doesn't
 * touch the film; it asks the engine to close the ad, and the film goes when onHidden follows.
 */
#include "framework/marketing/ads/PlaceholderFilm.h"

#include "engine/base/Archive.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/phone/Ads.h"
#include "engine/widgets/Button.h"

namespace framework {

void PlaceholderFilm::Describe(engine::Archive& archive) { archive.Needs("Film", film).Needs("Film/Close", close); }

void PlaceholderFilm::OnStart() {
    engine::Ads& ads = engine::Ads::Get();
    ads.onShown.Connect(this, [this](const engine::AdReport&) { film->SetActive(true); });
    ads.onHidden.Connect(this, [this](const engine::AdReport&) { film->SetActive(false); });
    close->onClick.Connect(this, [] { engine::Ads::Get().Close(); });
}

}  // namespace framework
