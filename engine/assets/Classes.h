#pragma once

namespace engine {

void RegisterAssets();  // registers records and texts; other libraries add the kinds that they read

}  // namespace engine
