#pragma once

// What nearly every file of the project includes anyway; compiled once.
#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <variant>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Event.h"
#include "engine/base/FieldCopy.h"
#include "engine/base/Fields.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
