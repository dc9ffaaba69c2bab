#pragma once

#include "EngineTest.h"
#include "engine/Precompiled.h"
