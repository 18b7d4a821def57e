#pragma once

class Templates;

void RegisterTiles(Templates& templates);  // all tiles under their class names, and the manager of a map
