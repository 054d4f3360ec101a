#pragma once

namespace engine {

void RegisterAssets();  // records and texts; each library adds the kinds that it reads

}  // namespace engine
