#pragma once

namespace engine {

void RegisterMatch();

}  // namespace engine
