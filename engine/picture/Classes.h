#pragma once

namespace engine {

void RegisterPictures();

}  // namespace engine
