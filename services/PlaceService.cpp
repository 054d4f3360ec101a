#include "services/PlaceService.h"

#include <nlohmann/json.hpp>

#include "engine/base/Archive.h"
#include "engine/data/JsonText.h"

namespace services {

void PlaceService::Describe(engine::Archive& archive) { archive("country", country); }

engine::WebAnswer PlaceService::Handle(const WebCall&) {
    return engine::AnswerOf(200, engine::WriteJson({{"countryCode", country}}));
}

}  // namespace services
