// What the blocks do that come with Blockly: numbers, logic, variables and functions.

const arithmetic = {
    ADD: (a, b) => a + b,
    MINUS: (a, b) => a - b,
    MULTIPLY: (a, b) => a * b,
    DIVIDE: (a, b) => b === 0 ? 0 : a / b,  // a program that divides by nothing flies on
    POWER: (a, b) => a ** b,
};
const comparisons = {
    EQ: (a, b) => a === b,
    NEQ: (a, b) => a !== b,
    LT: (a, b) => a < b,
    LTE: (a, b) => a <= b,
    GT: (a, b) => a > b,
    GTE: (a, b) => a >= b,
};
const roundings = {ROUND: Math.round, ROUNDUP: Math.ceil, ROUNDDOWN: Math.floor};

// Both sides, one after the other: each may ask the drone.
const both = async (block, run, ifEmpty) =>
    [await run.value(block, 'A', ifEmpty), await run.value(block, 'B', ifEmpty)];

export const standardBlocks = {
    math_number: (block) => Number(block.fields.NUM),
    math_arithmetic: async (block, run) => arithmetic[block.fields.OP](...await both(block, run, 0)),
    math_modulo: async (block, run) => {
        const [dividend, divisor] = [await run.value(block, 'DIVIDEND', 0), await run.value(block, 'DIVISOR', 1)];
        return divisor === 0 ? 0 : ((dividend % divisor) + divisor) % divisor;
    },
    math_round: async (block, run) => roundings[block.fields.OP](await run.value(block, 'NUM', 0)),
    math_random_int: async (block, run) => {
        const ends = [await run.value(block, 'FROM', 0), await run.value(block, 'TO', 0)].sort((a, b) => a - b);
        return Math.floor(ends[0] + Math.random() * (ends[1] - ends[0] + 1));
    },

    logic_boolean: (block) => block.fields.BOOL === 'TRUE',
    logic_compare: async (block, run) => comparisons[block.fields.OP](...await both(block, run, 0)),
    logic_negate: async (block, run) => !await run.value(block, 'BOOL', true),
    logic_operation: async (block, run) => {
        const isAnd = block.fields.OP === 'AND';
        const first = Boolean(await run.value(block, 'A', false));
        return first === isAnd ? Boolean(await run.value(block, 'B', false)) : first;
    },

    variables_get: (block, run) => run.variable(block.fields.VAR.id),
    variables_set: async (block, run) => {
        run.setVariable(block.fields.VAR.id, await run.value(block, 'VALUE', 0));
    },
    math_change: async (block, run) => {
        const {id} = block.fields.VAR;
        run.setVariable(id, (Number(run.variable(id)) || 0) + await run.value(block, 'DELTA', 0));
    },

    procedures_callnoreturn: async (block, run) => {
        await run.call(block);
    },
    procedures_callreturn: (block, run) => run.call(block),
};
