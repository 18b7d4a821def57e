#pragma once

// How the drones of a show find their places: by base stations or by the codes on a mat.
enum class LocationMode { UWB = 1, QR = 2 };
