#pragma once

namespace engine {

void RegisterMatch();  // registers the classes of this folder that data can name

}  // namespace engine
