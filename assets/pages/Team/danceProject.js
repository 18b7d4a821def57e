import {danceBlocks} from '../Shared/blocks/dance.js';
import {withinLimits} from '../Shared/blocks/slots.js';
import {inside, startOf} from '../Shared/program/savedProgram.js';

// The project that the generator of shows reads: an actor for each drone, and for each block one entry by its id.
export const danceProject = (sheets) => ({
    targets: sheets.map(({number, program}) => ({name: `UAV ${number}`, isStage: false, blocks: allBlocks(program)})),
    meta: {pattern: 'ADVENTURE'},
});

// Those that hang on the start.
function allBlocks(program) {
    const entries = {};
    addChain(entries, startOf(program));
    return entries;
}

function addChain(entries, first) {
    for (let block = first; block; block = block.next?.block) addBlock(entries, block);
}

const valueOf = {
    number: (slot, block, name) => withinLimits(slot, inside(block, name)?.fields.NUM ?? slot.usual),
    choice: (slot, block, name) => slot.values[block.fields[name]],
    colour: (slot, block, name) => block.fields[name],
    body: (slot, block, name) => inside(block, name),
};

function addBlock(entries, block) {
    const {slots = {}, step} = danceBlocks[block.type];
    const values = {};
    for (const [name, slot] of Object.entries(slots)) values[name] = valueOf[slot.kind](slot, block, name);
    const {opcode, given = {}, typed = {}, menus = {}} = step(values);

    const inputs = {};
    for (const [name, value] of Object.entries(given)) {
        const id = `${block.id} ${name}`;
        entries[id] = {opcode: 'math_number', fields: {NUM: [String(value), null]}};
        inputs[name] = [1, id];
    }
    for (const [name, value] of Object.entries(typed)) inputs[name] = [1, [4, String(value)]];
    if (values.blocks) {
        inputs.SUBSTACK = [2, values.blocks.id];
        addChain(entries, values.blocks);
    }
    const light = inside(block, 'With');
    if (light) {
        inputs.LED = [1, light.id];
        addBlock(entries, light);
    }
    const fields = Object.fromEntries(Object.entries(menus).map(([name, word]) => [name, [word, null]]));
    entries[block.id] = {opcode, next: block.next?.block.id ?? null, inputs, fields};
}
