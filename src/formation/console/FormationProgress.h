#pragma once
#include <QtGlobal>

// How far the console has come with a show. The order counts.
enum class FormationProgress : quint8 { Preparing, Loading, UploadDance, TakeOffCheck, AbortTakeOffCheck, Allready };
