#pragma once
#include <QDateTime>

// What the application's clock says, which tests set: for what elapses, and for what people read.
double SteadySeconds();
QDateTime WallTime();
