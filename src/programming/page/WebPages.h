#pragma once

// Has to be called before the application object is made, or no web page can be shown.
void PrepareWebPages();
