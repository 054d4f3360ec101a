#pragma once

namespace engine {

void RegisterPictures();  // sprites, atlases, textures and materials as assets

}  // namespace engine
