import * as Blockly from 'blockly/core';
import {text} from '../texts.js';

const numberBlock = (value) => ({shadow: {type: 'math_number', fields: {NUM: value}}});

// What the standard blocks have in their places at first.
const usualInputs = {
    math_arithmetic: {A: 1, B: 1},
    math_modulo: {DIVIDEND: 10, DIVISOR: 3},
    math_round: {NUM: 3.1},
    math_random_int: {FROM: 1, TO: 6},
    logic_compare: {A: 1, B: 1},
};

const withInputs = (type, numbers = {}) => ({
    kind: 'block',
    type,
    inputs: Object.fromEntries(Object.entries(numbers).map(([name, value]) => [name, numberBlock(value)])),
});

function ourBlock([type, {slots = {}}]) {
    const numbers = Object.entries(slots).filter(([, slot]) => slot.kind === 'number');
    return withInputs(type, Object.fromEntries(numbers.map(([name, {usual}]) => [name, usual])));
}

const drawerBlocks = (ours, standard, isOffered) => [
    ...Object.entries(ours).filter(([name, {shape}]) => shape !== 'hat' && isOffered(name)).map(ourBlock),
    ...standard.map((type) => withInputs(type, usualInputs[type])),
];

const drawer = (isOffered) => ([name, {blocks = {}, standard = [], custom}]) => ({
    kind: 'category',
    name: text(`Category.${name}`),
    categorystyle: name,
    cssconfig: {icon: `icon ${name}`},
    ...(custom ? {custom} : {contents: drawerBlocks(blocks, standard, isOffered)}),
});

// Blockly's own drawer, with a number in the block that sets a variable.
export function variableDrawer(workspace) {
    return Blockly.Variables.flyoutCategory(workspace, false).map((item) =>
        item.type === 'variables_set' ? {...item, inputs: {VALUE: numberBlock(0)}} : item);
}

// The toolbox gives a drawer no more than a class of its own.
export function styleDrawers(drawers) {
    const rules = Object.entries(drawers).map(([name, {icon, colour}]) =>
        `.icon.${name} { --icon: url('${icon}'); --colour: ${colour}; }`);
    document.head.append(Object.assign(document.createElement('style'), {textContent: rules.join('\n')}));
}

export const toolbox = (drawers, isOffered) =>
    ({kind: 'categoryToolbox', contents: Object.entries(drawers).map(drawer(isOffered))});

// A few blocks, all in sight, in the order of their names.
export function shelf(drawers, names) {
    const blocks = Object.assign({}, ...Object.values(drawers).map(({blocks}) => blocks));
    return {kind: 'flyoutToolbox', contents: names.map((name) => ourBlock([name, blocks[name]]))};
}
