#pragma once

namespace framework {

// The features on which all others rest, with their alerts and views.
void RegisterFeatures();

}  // namespace framework
