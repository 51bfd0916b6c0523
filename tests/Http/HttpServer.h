#pragma once

#include "tools/Http/HttpServer.h"

namespace Core {

using Tools::Http::HttpReply;
using Tools::Http::HttpServer;

} // namespace Core
