import QtQuick
import QtQuick3D
import Forms

// A workbench with screens, tools and a drone that charges. Its back stands against a wall; the origin is on the floor
// under its middle.
Node {
    id: table
    property vector3d room

    Model {
        geometry: Sculpture {
            // Table with a chest of drawers on each side
            SolidBox { size: "2.9,0.05,0.76"; position: "0,0.765,0"; radius: 0.018; color: "#f0cd9a" }
            SolidGroup {
                copies: 2; step: "2.14,0,0"
                SolidBox { size: "0.62,0.7,0.62"; position: "-1.07,0.39,-0.03"; radius: 0.02; color: "#ffffff" }
                SolidBox { copies: 3; step: "0,0.215,0"; size: "0.56,0.195,0.03"; position: "-1.07,0.175,0.285"; radius: 0.012; color: "#7cc6b8" }
                SolidBox { copies: 3; step: "0,0.215,0"; size: "0.16,0.022,0.03"; position: "-1.07,0.215,0.312"; radius: 0.01; color: "#ffffff" }
            }
            // Pegboard with tools
            SolidBox { size: "1.9,0.78,0.03"; position: "-0.1,1.58,-0.36"; radius: 0.015; color: "#ffffff" }
            SolidBox { size: "1.82,0.7,0.03"; position: "-0.1,1.58,-0.352"; radius: 0.01; color: "#ffd98a" }
            SolidGroup {  // screwdrivers
                copies: 4; step: "0.095,0,0"
                SolidLathe { position: "-0.9,1.64,-0.315"; outline: "0.005,-0.16 0.005,0 0.014,0 0.02,0.02 0.02,0.085 0.012,0.1 0,0.102"; steps: 14; color: "#f0705a" }
            }
            SolidGroup {  // spanner
                position: "-0.42,1.62,-0.32"; rotation: "0,0,12"
                SolidBox { size: "0.035,0.32,0.016"; radius: 0.008; color: "#8fa3bd" }
                SolidLathe { outline: "0.03,-0.01 0.055,-0.01 0.055,0.01 0.03,0.01 0.03,-0.01"; rotation: "90,0,0"; position: "0,0.19,0"; steps: 20; color: "#8fa3bd" }
                SolidLathe { outline: "0.022,-0.01 0.042,-0.01 0.042,0.01 0.022,0.01 0.022,-0.01"; rotation: "90,0,0"; position: "0,-0.18,0"; steps: 20; color: "#8fa3bd" }
            }
            SolidLathe { outline: "0.05,-0.03 0.1,-0.03 0.1,0.03 0.05,0.03 0.05,-0.03"; rotation: "90,0,0"; position: "-0.16,1.7,-0.31"; steps: 32; color: "#2f6bf0" }  // tape
            SolidGroup {  // hammer
                position: "0.12,1.56,-0.32"
                SolidBox { size: "0.032,0.36,0.026"; radius: 0.013; color: "#c98d52" }
                SolidBox { size: "0.17,0.06,0.05"; radius: 0.015; position: "0,0.19,0"; color: "#5b6d88" }
            }
            SolidGroup {  // spare rotors
                copies: 2; step: "0.24,0,0"
                SolidBox { size: "0.2,0.03,0.01"; radius: 0.005; position: "0.42,1.74,-0.322"; rotation: "0,0,28"; color: "#ff8a4c" }
                SolidLathe { outline: "0,-0.01 0.022,-0.01 0.022,0.012 0,0.014"; rotation: "90,0,0"; position: "0.42,1.74,-0.322"; steps: 16; color: "#ffffff" }
            }
            SolidBox { size: "0.5,0.05,0.012"; position: "0.5,1.4,-0.325"; radius: 0.006; color: "#ffffff" }  // ruler
            SolidBox { copies: 9; step: "0.05,0,0"; size: "0.005,0.022,0.014"; position: "0.3,1.411,-0.325"; radius: 0.001; steps: 1; color: "#5b6d88" }
            // Shelf with boxes
            SolidBox { size: "2.6,0.04,0.3"; position: "0,2.12,-0.22"; radius: 0.015; color: "#f0cd9a" }
            SolidBox { copies: 2; step: "2.1,0,0"; size: "0.04,0.16,0.24"; position: "-1.05,2.03,-0.25"; radius: 0.012; color: "#ffffff" }
            SolidBox { copies: 2; step: "0.36,0,0"; size: "0.32,0.24,0.24"; position: "-1.08,2.26,-0.22"; radius: 0.025; color: "#5fa8f5" }
            SolidBox { copies: 2; step: "0.36,0,0"; size: "0.14,0.06,0.02"; position: "-1.08,2.27,-0.098"; radius: 0.008; color: "#ffffff" }
            SolidBox { size: "0.32,0.19,0.24"; position: "-0.33,2.235,-0.22"; radius: 0.025; color: "#ff9d6b" }
            SolidBox { size: "0.14,0.06,0.02"; position: "-0.33,2.24,-0.098"; radius: 0.008; color: "#ffffff" }
            SolidBox { copies: 3; step: "0.065,0,0"; size: "0.05,0.27,0.2"; position: "0.02,2.275,-0.23"; radius: 0.008; color: "#7cc6b8" }
            SolidBox { copies: 2; step: "0.06,0,0"; size: "0.045,0.24,0.2"; position: "0.215,2.26,-0.23"; radius: 0.008; color: "#ffc94d" }
            SolidBox { size: "0.05,0.25,0.2"; position: "0.345,2.26,-0.23"; rotation: "0,0,12"; radius: 0.008; color: "#f0705a" }
            SolidLathe { position: "0.62,2.14,-0.2"; outline: "0,0 0.07,0 0.09,0.03 0.1,0.12 0.094,0.13 0.085,0.12 0,0.11"; steps: 28; color: "#ffffff" }
            SolidBox { size: "0.34,0.22,0.24"; position: "1.02,2.25,-0.22"; radius: 0.025; color: "#5fa8f5" }
            // On the table: keyboard, mug, pens, charging pad
            SolidBox { size: "0.46,0.018,0.16"; position: "-0.1,0.8,0.16"; radius: 0.008; color: "#ffffff" }
            SolidGroup {
                copies: 4; step: "0,0,0.034"
                SolidBox { copies: 11; step: "0.039,0,0"; size: "0.031,0.012,0.026"; position: "-0.295,0.81,0.11"; radius: 0.004; steps: 1; color: "#d5e0ee" }
            }
            SolidBox { size: "0.055,0.026,0.09"; position: "0.24,0.8,0.17"; radius: 0.012; steps: 3; color: "#ffffff" }
            SolidLathe { position: "0.62,0.79,-0.12"; outline: "0,0 0.045,0 0.05,0.006 0.05,0.12 0.046,0.12 0.044,0.01 0,0.01"; steps: 24; color: "#f0705a" }
            SolidLathe { position: "0.6,0.79,-0.13"; rotation: "6,0,8"; outline: "0.006,0 0.006,0.17 0.001,0.19"; steps: 8; color: "#ffc94d" }
            SolidLathe { position: "0.63,0.79,-0.11"; rotation: "-7,0,-6"; outline: "0.006,0 0.006,0.18 0.001,0.2"; steps: 8; color: "#2f6bf0" }
            SolidLathe { position: "0.635,0.79,-0.14"; rotation: "5,0,-10"; outline: "0.006,0 0.006,0.16 0.001,0.18"; steps: 8; color: "#7cc6b8" }
            SolidLathe { position: "1.02,0.79,0.06"; outline: "0,0 0.2,0 0.21,0.008 0.2,0.018 0,0.018"; steps: 40; color: "#ffffff" }
            SolidLathe { position: "1.02,0.79,0.06"; outline: "0.14,0.0178 0.14,0.0195 0.16,0.0195 0.16,0.0178"; steps: 40; color: "#2f6bf0" }
            // Screens on their feet
            SolidBox { size: "0.86,0.52,0.035"; position: "-0.1,1.17,-0.14"; rotation: "-4,0,0"; radius: 0.017; color: "#ffffff" }
            SolidBox { size: "0.07,0.22,0.03"; position: "-0.1,0.88,-0.17"; radius: 0.015; color: "#d5e0ee" }
            SolidBox { size: "0.3,0.018,0.2"; position: "-0.1,0.799,-0.15"; radius: 0.009; color: "#d5e0ee" }
            SolidBox { size: "0.44,0.3,0.022"; position: "-0.85,0.94,0.02"; rotation: "-16,22,0"; radius: 0.011; color: "#ffffff" }
            SolidTube { path: "-0.9,0.79,-0.12 -0.87,0.85,-0.06 -0.85,0.94,0"; radius: 0.012; color: "#d5e0ee" }
            // Lamp
            SolidLathe { position: "0.5,0.79,-0.28"; outline: "0,0 0.09,0 0.095,0.01 0.085,0.02 0,0.022"; steps: 28; color: "#ffc94d" }
            SolidTube { path: "0.5,0.8,-0.28 0.46,1.05,-0.28 0.52,1.24,-0.26 0.68,1.3,-0.2"; radius: 0.009; color: "#ffc94d" }
            SolidLathe { position: "0.72,1.25,-0.18"; rotation: "0,0,20"; outline: "0.1,-0.06 0.105,-0.055 0.07,0.03 0.04,0.06 0,0.065"; steps: 28; color: "#ffc94d" }
            SolidLathe { position: "0.72,1.25,-0.18"; rotation: "0,0,20"; outline: "0,0.05 0.035,0.05 0.065,0.025 0.1,-0.06"; steps: 28; color: "#fff4d6" }
        }
        materials: Paint { gloss: 0.4; room: table.room }
    }
    Model {  // what shines: a program of blocks, a curve of heights, a bulb
        castsShadows: false
        geometry: Sculpture {
            SolidGroup {
                position: "-0.1,1.17,-0.14"; rotation: "-4,0,0"
                SolidBox { size: "0.82,0.48,0.01"; position: "0,0,0.015"; radius: 0.004; color: "#17305e" }
                SolidBox { size: "0.2,0.48,0.01"; position: "-0.31,0,0.016"; radius: 0.004; color: "#21427d" }
                SolidBox { copies: 5; step: "0,-0.08,0"; size: "0.13,0.05,0.01"; position: "-0.31,0.17,0.018"; radius: 0.005; color: "#5fa8f5" }
                SolidBox { size: "0.2,0.05,0.01"; position: "-0.06,0.17,0.018"; radius: 0.005; color: "#ffc94d" }
                SolidBox { size: "0.28,0.05,0.01"; position: "-0.02,0.115,0.018"; radius: 0.005; color: "#ff8a4c" }
                SolidBox { size: "0.03,0.17,0.01"; position: "-0.145,0.01,0.018"; radius: 0.005; color: "#ff8a4c" }
                SolidBox { size: "0.22,0.045,0.01"; position: "-0.01,0.06,0.018"; radius: 0.005; color: "#6fd3bd" }
                SolidBox { size: "0.18,0.045,0.01"; position: "-0.03,0.01,0.018"; radius: 0.005; color: "#6fd3bd" }
                SolidBox { size: "0.24,0.045,0.01"; position: "0,-0.04,0.018"; radius: 0.005; color: "#5fa8f5" }
                SolidBox { size: "0.28,0.05,0.01"; position: "-0.02,-0.095,0.018"; radius: 0.005; color: "#ff8a4c" }
                SolidLathe { outline: "0,0 0.075,0 0.075,0.004 0,0.004"; rotation: "90,0,0"; position: "0.28,0.09,0.019"; steps: 32; color: "#6fd3bd" }
                SolidLathe { outline: "0,0 0.05,0 0.05,0.006 0,0.006"; rotation: "90,0,0"; position: "0.28,0.09,0.019"; steps: 32; color: "#17305e" }
                SolidBox { copies: 3; step: "0,-0.045,0"; size: "0.16,0.02,0.01"; position: "0.28,-0.04,0.018"; radius: 0.005; color: "#4c6fae" }
            }
            SolidGroup {
                position: "-0.85,0.94,0.02"; rotation: "-16,22,0"
                SolidBox { size: "0.41,0.27,0.01"; position: "0,0,0.008"; radius: 0.004; color: "#e8f3ff" }
                SolidBox { copies: 6; step: "0.055,0,0"; size: "0.03,0.08,0.01"; position: "-0.14,-0.06,0.011"; radius: 0.004; color: "#5fa8f5" }
                SolidTube { path: "-0.16,0.02,0.014 -0.08,0.07,0.014 0,0.04,0.014 0.08,0.09,0.014 0.16,0.08,0.014"; radius: 0.005; color: "#ff8a4c" }
            }
            SolidBox { size: "0.07,0.07,0.07"; radius: 0.035; steps: 4; position: "0.715,1.24,-0.18"; color: "#fff0c2" }
        }
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting }
    }
    Drone { position: "1.02,0.848,0.06"; eulerRotation.y: 205; flying: false; emissionColor: "#22c55e" }
}
