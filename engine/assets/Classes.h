#pragma once

namespace engine {

void RegisterAssets();  // registers records and texts as kinds of assets; other folders register their own kinds

}  // namespace engine
