import {startOf} from './savedProgram.js';

// How many blocks of a saved program run: those that hang on its start. The start doesn't count, and neither do the
// numbers that a block brings along.
export function countBlocks(program) {
    const count = (block) => !block ? 0 : 1 + count(block.next?.block) +
        Object.values(block.inputs ?? {}).reduce((sum, input) => sum + count(input.block), 0);
    return count(startOf(program)?.next?.block);
}
