#pragma once

// Ends the search of all linked drones for their places on a mat, and their links.
void DismissSwarm();
