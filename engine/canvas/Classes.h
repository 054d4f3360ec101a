#pragma once

namespace engine {

void AddCanvasClasses();  // what data may name

}  // namespace engine
