import * as Blockly from 'blockly/core';
import {text} from '../texts.js';
import {colourPicture} from './colourPicture.js';

// Describes the blocks of these drawers to Blockly, in the language of the application. A block has the colour of its
// drawer, and knows its slots.
export function defineBlocks(drawers) {
    for (const [drawer, {blocks = {}}] of Object.entries(drawers)) {
        for (const [name, block] of Object.entries(blocks)) {
            const style = block.shape === 'hat' ? 'Start' : drawer;
            Blockly.Blocks[name] = {
                slots: block.slots ?? {},
                init() {
                    this.jsonInit(describe(name, block, style));
                },
            };
        }
    }
}

// Functions in one line, and with one way to return.
export function simplifyFunctions() {
    delete Blockly.Blocks.procedures_ifreturn;
    for (const type of ['procedures_callnoreturn', 'procedures_callreturn']) {
        const {init} = Blockly.Blocks[type];
        Blockly.Blocks[type].init = function () {
            init.call(this);
            this.setInputsInline(true);
        };
    }
}

const argument = {
    number: () => ({type: 'input_value', check: 'Number'}),
    condition: () => ({type: 'input_value', check: 'Boolean'}),
    choice: ({values}) =>
        ({type: 'field_dropdown', options: Object.keys(values).map((name) => [text(`Choice.${name}`), name])}),
    colour: ({names}) => ({type: 'field_dropdown', options: names.map((name) => [colourPicture(name), name])}),
    body: () => ({type: 'input_statement'}),
};

const shapes = {
    hat: {nextStatement: null},
    statement: {previousStatement: null, nextStatement: null},
    last: {previousStatement: null},
    number: {output: 'Number'},
    condition: {output: 'Boolean'},
    addition: {output: 'Addition'},
};

function describe(name, {shape = 'statement', slots = {}, isMotion, isList, isNarrow}, style) {
    const described = {type: name, style, inputsInline: true, ...shapes[shape]};
    const all = Object.entries(slots).map(([name, slot]) => ({name, ...argument[slot.kind](slot), slot}));
    const inLine = all.filter(({slot}) => slot.kind !== 'body');
    if (isMotion) inLine.push({name: 'With', type: 'input_value', check: 'Addition'});

    const words = text(`Block.${name}`).replace(/{(\d)}/g, (_, i) => `%${Number(i) + 1}`);
    const line = isList ? words.replace(/[:：,，、] */g, '\n') : words;
    const beforeAddition = isNarrow && inLine.length > 1 ? '\n' : ' ';
    described.message0 = isMotion ? `${line}${beforeAddition}%${inLine.length}` : line;
    described.args0 = inLine;
    let count = 0;
    for (const part of all.filter(({slot}) => slot.kind === 'body')) {
        if (part.slot.title) described[`message${++count}`] = text(part.slot.title);
        described[`message${++count}`] = '%1';
        described[`args${count}`] = [part];
    }
    return described;
}
