// The page's end of the socket to the application. Every message is one JSON object.
export class Bridge {
    onAnswer = () => {};  // a block is done
    onRequest = {};       // what the application asks for, by its number
    onLost = () => {};    // or never reached

    #socket;

    constructor(address) {
        this.#socket = new WebSocket(address);
        this.#socket.onopen = () => this.report(Connected);
        this.#socket.onclose = () => this.onLost();
        this.#socket.onmessage = ({data}) => {
            const message = JSON.parse(data);
            if (message.ClassType === 0) this.onRequest[message.FuncType]?.(message);
            else this.onAnswer(message);
        };
    }

    send(message) {
        this.#socket.send(JSON.stringify(message));
    }

    // What isn't a block, but about the program or the page.
    report(number, fields) {
        this.send({ClassType: 101, FuncType: number, ...fields});
    }
}

export const Request = {Start: 1001, Stop: 1002, Load: 1004, Save: 1005, SavePython: 1008};

const Connected = 1011001;
export const Report = {
    BlockCount: 1011002, Program: 1011003, Ended: 1011004, Loaded: 1011006, ProgramAndPython: 1011007,
};
