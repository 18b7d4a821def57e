import Forms

// A worm that somebody wants to be rid of.
Floating { Worm { scale: Qt.vector3d(1.1, 1.1, 1.1) } }
