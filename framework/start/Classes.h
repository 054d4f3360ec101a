#pragma once

namespace framework {

// Registers the basic features that all others need, with their alerts and views.
void RegisterFeatures();

}  // namespace framework
