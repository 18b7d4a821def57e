import Forms

// A part of a Sculpture: what a tile of the ground stands on, down into the sea.
SolidGroup {
    SolidBox { size: "0.47,0.5,0.47"; position: "0,-0.33,0"; radius: 0.03; steps: 1; color: "#c98f5c" }
    SolidBox { size: "0.484,0.05,0.484"; position: "0,-0.17,0"; radius: 0.02; steps: 1; color: "#b97d4c" }
}
