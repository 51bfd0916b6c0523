#pragma once

#include <string>

namespace Code::IoC::Authentication {

/// 36 characters that nobody can guess: "0c9a41f7-…". They serve as tokens.
std::string NewGuid();

} // namespace Code::IoC::Authentication
