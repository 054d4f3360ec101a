#pragma once

namespace engine {

void RegisterPictures();  // registers sprites, atlases, textures and materials as assets

}  // namespace engine
