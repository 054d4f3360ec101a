#pragma once

#include <memory>
#include <string>

namespace engine {
class Object;
}
namespace framework {
class Alert;
}

namespace tools {

// What screens say whose words come from whoever opens them.
std::shared_ptr<framework::Alert> SampleAlert(const std::string& screen);  // none: it needs none

void BeginOffers();                            // that the offers' screens can show
void FillWithSamples(engine::Object& screen);  // just opened

}  // namespace tools
