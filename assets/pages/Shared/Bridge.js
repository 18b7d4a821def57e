// The page's end of the socket to the application. Every message is one JSON object; `reports` says how this page's
// reports are numbered.
export class Bridge {
    onAnswer = () => {};  // a block is done
    onRequest = {};       // what the application asks for, by its number
    onLost = () => {};    // or never reached

    #socket;
    #class;

    constructor(address, reports = Report) {
        this.#class = reports.Class;
        this.#socket = new WebSocket(address);
        this.#socket.onopen = () => this.report(reports.Connected);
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
        this.send({ClassType: this.#class, FuncType: number, ...fields});
    }
}

export const Request = {
    Start: 1001, Stop: 1002, Clear: 1003, Load: 1004, Save: 1005, MakeShow: 1006, SavePython: 1008, Pause: 1009,
};

export const Report = {
    Class: 101,
    Connected: 1011001, BlockCount: 1011002, Program: 1011003, Ended: 1011004, Show: 1011005, Loaded: 1011006,
    ProgramAndPython: 1011007,
};
