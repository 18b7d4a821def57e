import Forms

// A part of a Sculpture: a tree, three metres high.
SolidGroup {
    SolidLathe { outline: "0.16,-0.1 0.12,1.4"; steps: 12; color: "#b07b4c" }
    SolidBox { size: "1,1,1"; radius: 0.5; steps: 5; scale: "2,2.2,2"; position: "0,2.2,0"; color: "#4fb06c" }
    SolidBox { size: "1,1,1"; radius: 0.5; steps: 5; scale: "1.4,1.4,1.4"; position: "0.7,1.7,0.3"; color: "#62c37d" }
}
