#pragma once

// Where a show comes from.
enum class StoreMode { Universal = 1, Authorize = 2, Program = 100 };
