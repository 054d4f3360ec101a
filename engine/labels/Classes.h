#pragma once

namespace engine {

void AddLabelClasses();  // what data may name

}  // namespace engine
