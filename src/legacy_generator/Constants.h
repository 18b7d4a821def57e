#pragma once
#include "base/GameEntry.h"

namespace Modules::Communication::Constants {

inline QString DATA_PATH() { return GameEntry::DataFolder() + '/'; }  // where shows are written
inline const QString MAT_PATH = "mat/";                               // the asset folder of the trajectory tables

}  // namespace Modules::Communication::Constants
