#pragma once

#include "core/ext/Assert.h"

// The same checks as everywhere.
namespace Modules::Vantor::Assertions {

using ::Assertions::Assert;
using ::Assertions::AssertionException;
using ::Assertions::ExceptionExtensions;

}  // namespace Modules::Vantor::Assertions
