#include "services/Place.h"

#include <nlohmann/json.hpp>

#include "engine/data/JsonText.h"

namespace services {

static constexpr remote::Service place{.name = "place"};

Place::Place() : LocalService(place) {}

void Place::Describe(engine::Archive& archive) { archive("country", country); }

engine::WebAnswer Place::Handle(const WebCall&) {
    return engine::AnswerOf(200, engine::WriteJson({{"countryCode", country}}));
}

}  // namespace services
