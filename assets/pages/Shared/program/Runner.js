import {Clock} from './Clock.js';
import {Interpreter} from './Interpreter.js';
import {Stopped} from './Stopped.js';

const LongestTurn = 8;  // milliseconds for which a program may keep the page from its user

// Runs one program at a time: the world of its interpreter. A block ends when the drone answers.
export class Runner {
    onShow = () => {};  // gets the id of the block at work; none: the program has ended
    onEnd = () => {};   // by itself; gets the fault if there was one, at the block that is still shown

    #bridge;
    #blocks;
    #clock = new Clock();
    #question;
    #isRunning = false;
    #turnBegan = 0;

    constructor(bridge, blocks) {
        this.#bridge = bridge;
        this.#blocks = blocks;
        bridge.onAnswer = (answer) => this.#take(answer);
    }

    async start(program) {
        this.stop();
        this.pause(false);
        this.#isRunning = true;
        this.onShow();
        try {
            await new Interpreter(program, this.#blocks, this).run();
            this.#isRunning = false;
            this.onShow();
            this.onEnd();
        } catch (fault) {
            if (fault instanceof Stopped) return;
            if (!fault.text) console.info(fault);  // ours, not the program's
            this.#isRunning = false;
            this.onEnd(fault);
        }
    }

    // A program that has ended by itself needs none, and the block of its fault stays marked.
    stop() {
        if (!this.#isRunning) return;
        this.#isRunning = false;
        this.#clock.stop();
        this.#question?.fail(new Stopped());
        this.#question = undefined;
        this.onShow();
    }

    // The drone of the scene pauses by itself, but not the times that the page waits for.
    pause(isPaused) {
        this.#clock.pause(isPaused);
    }

    // ---- For the interpreter ----

    show(block) {
        this.onShow(block);
    }

    tell(command) {
        this.#bridge.send(command);
    }

    ask(command) {
        return new Promise((done, fail) => {
            this.#question = {command, done, fail};
            this.#bridge.send(command);
        });
    }

    wait(milliseconds) {
        return this.#clock.wait(milliseconds);
    }

    async rest() {
        if (performance.now() - this.#turnBegan < LongestTurn) return;
        await this.#clock.wait(1);
        this.#turnBegan = performance.now();
    }

    #take({ClassType, FuncType, FuncReturnValue}) {
        const question = this.#question;
        if (question?.command.ClassType !== ClassType || question.command.FuncType !== FuncType) return;
        this.#question = undefined;
        question.done(FuncReturnValue);
    }
}
