#pragma once

namespace engine {

void RegisterPaths();  // what data may name

}  // namespace engine
