#pragma once

namespace engine {

void RegisterLabels();  // what data may name

}  // namespace engine
