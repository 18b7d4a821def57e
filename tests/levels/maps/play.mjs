// Runs a saved program as the page does, without the page: prints what it tells the drone, and reads the drone's
// answers line by line.
import {readFileSync} from 'node:fs';
import {createInterface} from 'node:readline';
import {levelBlocks} from '../../../assets/pages/Shared/blocks/level.js';
import {Interpreter} from '../../../assets/pages/Shared/program/Interpreter.js';

const answers = createInterface({input: process.stdin})[Symbol.asyncIterator]();
const send = (message) => console.log(JSON.stringify(message));
const world = {
    show() {},
    async rest() {},
    async wait() {},
    tell: send,
    async ask(command) {
        send(command);
        return (await answers.next()).value;
    },
};
await new Interpreter(JSON.parse(readFileSync(process.argv[2])), levelBlocks, world).run();
send({ClassType: 501, FuncType: 5011002});
process.exit();
