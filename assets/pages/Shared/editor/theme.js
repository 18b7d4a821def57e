import * as Blockly from 'blockly/core';
import {Categories} from './categories.js';

// Mixes a colour with black (below 0) or white.
function shade(colour, amount) {
    const end = amount < 0 ? 0 : 255;
    const parts = colour.match(/\w\w/g).map((part) => parseInt(part, 16));
    return `rgb(${parts.map((part) => Math.round(part + (end - part) * Math.abs(amount)))})`;
}

// A block has the colour of its drawer.
const blockStyle = ({colour}) =>
    ({colourPrimary: colour, colourSecondary: shade(colour, 0.25), colourTertiary: shade(colour, -0.25)});

const blockStyles = Object.fromEntries(Object.entries(Categories).map(([name, category]) =>
    [name, blockStyle(category)]));

// The names by which Blockly's own blocks ask for their looks.
const standardStyles = {
    math_blocks: blockStyles.Numbers,
    logic_blocks: blockStyles.Numbers,
    variable_blocks: blockStyles.Variables,
    procedure_blocks: {...blockStyles.Functions, hat: 'cap'},
};

export const theme = Blockly.Theme.defineTheme('whirligig', {
    name: 'whirligig',
    base: Blockly.Themes.Zelos,
    blockStyles: {...blockStyles, ...standardStyles, Start: {...blockStyles.Control, hat: 'cap'}},
    categoryStyles: Object.fromEntries(Object.entries(Categories).map(([name, {colour}]) => [name, {colour}])),
    componentStyles: {
        workspaceBackgroundColour: '#eef3fb',
        toolboxBackgroundColour: '#ffffff',
        flyoutBackgroundColour: '#f8faff',
        flyoutOpacity: 0.96,
        scrollbarColour: '#c3cfe0',
        insertionMarkerColour: '#16243b',
        selectedGlowColour: '#16243b',
    },
    // On a phone, too, children read them: in a window of 1280 × 720 they are 14 px high.
    fontStyle: {family: '"Noto Sans", "Noto Sans CJK SC", sans-serif', weight: '600', size: 16},
    startHats: false,
});
