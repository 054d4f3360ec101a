#pragma once

namespace engine {

void AddPathClasses();  // what data may name

}  // namespace engine
