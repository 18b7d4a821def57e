import {Stopped} from './Stopped.js';

// Runs in a thread of its own: a page that nobody sees gets one timer a second, and its workers keep their pace.
const ticker = `onmessage = ({data}) => setTimeout(() => postMessage(data.id), data.milliseconds);`;

export class Clock {
    #worker = new Worker(URL.createObjectURL(new Blob([ticker])));
    #waiting = new Map();
    #lastId = 0;

    constructor() {
        this.#worker.onmessage = ({data: id}) => {
            this.#waiting.get(id)?.done();
            this.#waiting.delete(id);
        };
    }

    wait(milliseconds) {
        return new Promise((done, fail) => {
            this.#waiting.set(++this.#lastId, {done, fail});
            this.#worker.postMessage({id: this.#lastId, milliseconds});
        });
    }

    stop() {
        for (const {fail} of this.#waiting.values()) fail(new Stopped());
        this.#waiting.clear();
    }
}
