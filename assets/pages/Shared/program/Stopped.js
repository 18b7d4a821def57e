// Ends a program from within: thrown at its next wait once somebody has said stop.
export class Stopped extends Error {}

// A fault of the program that its author can mend; `text` is the key of what the page tells.
export class ProgramFault extends Error {
    constructor(text) {
        super(text);
        this.text = text;
    }
}
