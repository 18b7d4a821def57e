import {body, condition, number} from './slots.js';

// The order in which things happen.
export const controlBlocks = {
    Start: {shape: 'hat', run() {}},
    Wait: {
        slots: {seconds: number(0, 600, 1, 1)},
        run: ({seconds}, program) => program.wait(seconds),
    },
    Repeat: {
        slots: {times: number(0, 1000, 4), blocks: body()},
        async run({times, blocks}) {
            for (let i = 0; i < times; ++i) await blocks();
        },
    },
    Forever: {
        shape: 'last',
        slots: {blocks: body()},
        async run({blocks}) {
            for (;;) await blocks();
        },
    },
    While: {
        slots: {goesOn: condition(), blocks: body()},
        async run({goesOn, blocks}) {
            while (await goesOn()) await blocks();
        },
    },
    Until: {
        slots: {isOver: condition(), blocks: body()},
        async run({isOver, blocks}) {
            while (!await isOver()) await blocks();
        },
    },
    If: {
        slots: {isSo: condition(), blocks: body()},
        async run({isSo, blocks}) {
            if (await isSo()) await blocks();
        },
    },
    IfElse: {
        slots: {isSo: condition(), blocks: body(), otherBlocks: body('Block.Else')},
        async run({isSo, blocks, otherBlocks}) {
            await (await isSo() ? blocks : otherBlocks)();
        },
    },
};
