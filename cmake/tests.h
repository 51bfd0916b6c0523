// Precompiled for every source below tests/.
#pragma once

#include "cmake/standard.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
