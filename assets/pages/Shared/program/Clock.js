import {Stopped} from './Stopped.js';

// Runs in a thread of its own: a page that nobody sees gets one timer a second, and its workers keep their pace.
const ticker = `onmessage = ({data}) => setTimeout(() => postMessage(data.id), data.milliseconds);`;

export class Clock {
    #worker = new Worker(URL.createObjectURL(new Blob([ticker])));
    #waiting = new Map();
    #lastId = 0;
    #isPaused = false;

    constructor() {
        this.#worker.onmessage = ({data: id}) => {
            this.#waiting.get(id)?.done();
            this.#waiting.delete(id);
        };
    }

    wait(milliseconds) {
        return new Promise((done, fail) => this.#begin({milliseconds, done, fail}));
    }

    // While it is paused all waits stand still.
    pause(isPaused) {
        if (isPaused === this.#isPaused) return;
        this.#isPaused = isPaused;
        const waits = [...this.#waiting.values()];
        this.#waiting.clear();
        for (const wait of waits) {
            if (isPaused) wait.milliseconds -= performance.now() - wait.since;
            this.#begin(wait);
        }
    }

    stop() {
        for (const {fail} of this.#waiting.values()) fail(new Stopped());
        this.#waiting.clear();
    }

    #begin(wait) {
        wait.since = performance.now();
        this.#waiting.set(++this.#lastId, wait);
        if (!this.#isPaused) this.#worker.postMessage({id: this.#lastId, milliseconds: wait.milliseconds});
    }
}
