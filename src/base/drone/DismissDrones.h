#pragma once

// Ends the links of all drones, and their search for their places on a mat. Others may want them now.
void DismissDrones();
