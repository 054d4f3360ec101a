#pragma once

namespace engine {

void AddTouchClasses();  // what data may name

}  // namespace engine
