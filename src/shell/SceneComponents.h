#pragma once

class Templates;

// Makes the application's components known to the templates of its scenes and entities.
void RegisterSceneComponents(Templates& templates);
