#pragma once

#include "levels/objects/physical/PhysicalLevelObject.h"
