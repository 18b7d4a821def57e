// A program as it is saved: chains of blocks. The one that begins with the start runs, and some are functions.
export const chainsOf = (program) => program.blocks?.blocks ?? [];

export const startOf = (program) => chainsOf(program).find(({type}) => type === 'Start');

// The block that lies there: one of the user's, or the number that the place brings along.
export const inside = (block, place) => block.inputs?.[place]?.block ?? block.inputs?.[place]?.shadow;
