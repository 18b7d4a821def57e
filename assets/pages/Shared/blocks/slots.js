import {Colours} from './colours.js';

// What a block holds where its text has {0}, {1} … It gets their values when it runs.

export const number = (min, max, usual, digits = 0) => ({kind: 'number', min, max, usual, digits});

// One of a few words. They are saved by name, have the texts "Choice.<name>", and mean these values.
export const code = (values) => ({kind: 'choice', values});
export const choice = (...names) => code(Object.fromEntries(names.map((name) => [name, name])));
// Of the drone, where something may be; the values are what it is asked for.
export const side = () => code({InFront: 'Forward', Behind: 'Back', AtLeft: 'Left', AtRight: 'Right'});

export const turn = () => code({Right: true, Left: false});  // clockwise
export const lightEffect = () => choice('LightOn', 'Bln', 'Flicker', 'Colorful', 'LightOff');
export const onOrOff = () => code({On: true, Off: false});
export const colour = (...names) => ({kind: 'colour', names: names.length ? names : Object.keys(Colours)});

// These come as functions: each call asks, or runs the blocks, anew.
export const condition = () => ({kind: 'condition'});
export const body = (title) => ({kind: 'body', title});

// A number keeps its limits, whatever a program has calculated.
export function withinLimits({min, max, digits}, value) {
    const factor = 10 ** digits;
    const rounded = Math.round(Number(value) * factor) / factor;
    return Math.min(max, Math.max(min, rounded || 0));
}
