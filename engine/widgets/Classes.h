#pragma once

namespace engine {

void RegisterWidgets();  // what data may name

}  // namespace engine
