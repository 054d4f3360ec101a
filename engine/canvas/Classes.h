#pragma once

namespace engine {

void RegisterCanvas();  // what data may name

}  // namespace engine
