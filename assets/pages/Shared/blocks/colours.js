// The colours that a child can name, as the drone's light shows them.
export const Colours = {
    Red: [255, 0, 0],
    Orange: [255, 120, 0],
    Yellow: [255, 220, 0],
    Green: [0, 255, 0],
    Cyan: [0, 255, 255],
    Blue: [0, 0, 255],
    Purple: [180, 0, 255],
    White: [255, 255, 255],
    Black: [0, 0, 0],
};

const distance = (a, b) => Math.hypot(...a.map((part, i) => part - b[i]));

// The name of the one that looks most like these parts of red, green and blue.
export const nearestColour = (rgb) =>
    Object.keys(Colours).reduce((best, name) =>
        distance(rgb, Colours[name]) < distance(rgb, Colours[best]) ? name : best);
