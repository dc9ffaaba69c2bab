#include "publisher/AdDebug.h"

static const Engine::ComponentClass<Qe::AdDebug> adDebug("AdDebug");
