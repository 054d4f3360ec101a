#include "services/PlaceService.h"

#include <nlohmann/json.hpp>

#include "engine/data/JsonText.h"

namespace services {

static constexpr remote::Service place{.name = "place"};

PlaceService::PlaceService() : LocalService(place) {}

void PlaceService::Describe(engine::Archive& archive) { archive("country", country); }

engine::WebAnswer PlaceService::Handle(const WebCall&) {
    return engine::AnswerOf(200, engine::WriteJson({{"countryCode", country}}));
}

}  // namespace services
